import { expect, test } from 'vitest';
import { sender } from './sender.ts';

process.env.UV_THREADPOOL_SIZE = '4';
const { heavy } = await import('./heavy.ts');

test('passwords take two of four threads at a time, the others follow in turn, and one that fails makes room', async () => {
  let running = 0;
  const begun: number[] = [];
  const results = Array.from({ length: 6 }, (_, n) =>
    heavy
      .password(async () => {
        begun.push(n);
        expect(++running).toBeLessThanOrEqual(2);
        await new Promise(resolve => setTimeout(resolve, 5));
        running--;
        if (n === 1) throw Error('A broken password');
        return n;
      })
      .catch(() => 'failed'),
  );
  expect(await Promise.all(results)).toEqual([0, 'failed', 2, 3, 4, 5]);
  expect(begun).toEqual([0, 1, 2, 3, 4, 5]);
});

test('whoever sends many passwords at once waits for everybody else', async () => {
  const begun: string[] = [];
  const send = (from: string) =>
    sender.run(from, () =>
      heavy.password(async () => {
        begun.push(from);
        await new Promise(resolve => setTimeout(resolve, 1));
      }),
    );
  await Promise.all(['a', 'a', 'a', 'a', 'a', 'b'].map(send));
  expect(begun.slice(0, 3)).toEqual(['a', 'a', 'b']);
});
