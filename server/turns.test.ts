import { expect, test } from 'vitest';
import { inTurn } from './turns.ts';

test('whoever asks for much at once lets others in between', async () => {
  const begun: string[] = [];
  const search = async () => {
    begun.push('search');
    const since = performance.now();
    while (performance.now() - since < 60);
  };
  const searches = Array.from({ length: 10 }, () => inTurn(1, search));
  setImmediate(() => inTurn(2, async () => begun.push('other')));
  await Promise.all(searches);
  expect(begun.indexOf('other')).toBeLessThan(5);
  expect(begun).toHaveLength(11);
});
