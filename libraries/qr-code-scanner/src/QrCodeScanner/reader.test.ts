import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createReader } from './reader.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a code before the camera is read once, and again when it comes back', async () => {
  const read = createReader();
  const log: string[] = [];
  const see = async (code: string, times: number) => {
    for (; times > 0; times--) {
      read(code, () => void log.push(code));
      await vi.advanceTimersByTimeAsync(500);
    }
  };
  await see('Amara', 8);
  await see('Kit', 2);
  await vi.advanceTimersByTimeAsync(3000);
  await see('Kit', 2);
  expect(log).toEqual(['Amara', 'Kit', 'Kit']);
});
