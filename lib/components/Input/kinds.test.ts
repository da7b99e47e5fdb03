import { expect, test, vi } from 'vitest';
import { accept } from './kinds.ts';

test.each([
  ['0,5', '12,5', '12.5'],
  ['0,5', '1,2,5', undefined],
  ['0.5', '1,250', undefined],
])('where people write %s, a field for numbers makes of "%s": %s', (half, typed, taken) => {
  vi.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(half);
  expect(accept(typed, 'number')).toBe(taken);
});
