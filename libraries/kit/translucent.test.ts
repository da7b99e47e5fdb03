import { expect, test } from 'vitest';
import { translucent } from './translucent.ts';

test.each([
  ['rgba(117, 117, 117, 1)', 'rgba(117, 117, 117, 0.5)'],
  ['#fff', 'rgba(255, 255, 255, 0.5)'],
  ['#6B1F47', 'rgba(107, 31, 71, 0.5)'],
  ['#ffffffb3', 'rgba(255, 255, 255, 0.5)'],
])('%s at half its strength', (color, half) => expect(translucent(color, 0.5)).toBe(half));
