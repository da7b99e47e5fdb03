import { afterEach, expect, test, vi } from 'vitest';
import { readDate, storeDate } from './dates.ts';

afterEach(() => void vi.unstubAllEnvs());

test.each(['America/Chicago', 'UTC', 'Pacific/Kiritimati'])('in %s a day stays that day, and a time that moment', TZ => {
  vi.stubEnv('TZ', TZ);
  const evening = new Date(2026, 4, 1, 22, 30);
  expect(storeDate(evening, false)).toBe('2026-05-01');
  expect(readDate('2026-05-01', false)).toEqual(new Date(2026, 4, 1));
  expect(readDate(storeDate(evening, true), true)).toEqual(evening);
  // A picker of times may be given a day, as today's is.
  expect(readDate('2026-05-01', true)).toEqual(new Date(2026, 4, 1));
  // A date that came with a time, as the server may send it.
  expect(storeDate(readDate('2026-05-01T00:00:00.000Z', false)!, false)).toBe('2026-05-01');
});

test('a text that is no date shows as none', () => {
  for (const text of ['', 'May', null, undefined]) expect(readDate(text, true)).toBeUndefined();
});
