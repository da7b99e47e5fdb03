import { expect, test } from 'vitest';
import { getPath } from './transitions.ts';

const window = { width: 400, height: 800 };

test.each([
  // Where a screen comes in from, and where it goes beneath another one that came in the same way.
  ['TRANSITION_PUSH', 'translateX', 400, -40, 1],
  ['TRANSITION_MODAL', 'translateY', 800, 0, 1],
  ['TRANSITION_NONE', 'translateX', 0, 0, 1],
  ['TRANSITION_SLIDE_RIGHT', 'translateX', -402, 402, 0],
  ['TRANSITION_SLIDE_UP', 'translateY', 802, -802, 0],
  ['TRANSITION_FLOAT_DOWN', 'translateY', -800, 0, 1],
  ['one that nobody knows', 'translateX', 0, 0, 1],
] as const)('%s', (transition, axis, away, beneath, shade) => {
  const path = getPath(transition, transition, { window, android: false });
  const ways = path[axis].map(way => Math.round(way) + 0); // Or a 0 might be a negative one.
  expect([ways, path.shade[2]]).toEqual([[away, 0, beneath], shade]);
});

test('on Android a pushed screen rises a little and fades in, whatever the height of the window', () => {
  const { translateY, translateX, opacity } = getPath('TRANSITION_PUSH', undefined, { window, android: true });
  expect([translateY[0], translateX[0], opacity[0]]).toEqual([100, 0, 0]);
});
