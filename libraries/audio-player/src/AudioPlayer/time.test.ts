import { expect, test } from 'vitest';
import { backTo, forwardTo, hhmmss, round } from './time.ts';

test.each([
  [0, '0:00'],
  [75.9, '1:15'],
  [3599.99, '59:59'],
  [3600, '1:00:00'],
  [3725, '1:02:05'],
])('%d seconds read %s', (time, text) => expect(hhmmss(time)).toBe(text));

test.each([
  [12.3456, 2, 12.35],
  [200.004, 2, 200],
  [0.0617283, 3, 0.062],
  [1.005, 2, 1.01],
  [0, 2, 0],
  [3e-7, 2, 0],
])('%d to %d places is %d', (value, places, rounded) => expect(round(value, places)).toBe(rounded));

test('jumps stay inside the track', () => {
  expect([backTo(8, 10), backTo(25, 10), backTo(25, 0)]).toEqual([0, 15, 0]);
  expect([forwardTo(20, 200, 30), forwardTo(180, 200, 30)]).toEqual([50, 200]);
});
