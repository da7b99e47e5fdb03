import { expect, test } from 'vitest';
import { atMost } from './heavy.ts';

test('two run at a time, the others in turn, and one that fails makes room', async () => {
  const heavy = atMost(2);
  let running = 0;
  const begun: number[] = [];
  const results = Array.from({ length: 6 }, (_, n) =>
    heavy(async () => {
      begun.push(n);
      expect(++running).toBeLessThanOrEqual(2);
      await new Promise(resolve => setTimeout(resolve, 5));
      running--;
      if (n === 1) throw Error('A broken picture');
      return n;
    }).catch(() => 'failed'),
  );
  expect(await Promise.all(results)).toEqual([0, 'failed', 2, 3, 4, 5]);
  expect(begun).toEqual([0, 1, 2, 3, 4, 5]);
});
