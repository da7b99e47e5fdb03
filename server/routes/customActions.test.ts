import { expect, test } from 'vitest';
import { Refusal } from '../refusal.ts';
import { startServer } from '../start.ts';
import { ask } from '../testClient.ts';

test('an action that takes long is done once, however often the app asks, and again when it failed', async () => {
  let runs = 0;
  const actions = {
    slow: async () => {
      const run = ++runs;
      await new Promise(resolve => setTimeout(resolve, 1000));
      if (run === 1) throw new Refusal(503, 'Out of paper');
      return { run };
    },
  };
  const server = await startServer({ definition: { id: 'a', name: 'A', datasources: { db: { tables: {} } } }, actions });
  const press = () => ask(`${server.url}/databases/db/custom_actions/slow`, {}, { headers: { 'Idempotency-Key': 'k' } });
  const both = async () => (await Promise.all([press(), press()])).map(({ status, data }) => data.response?.data ?? status);
  expect([await both(), await both(), await press().then(({ data }) => data.response.data)]).toEqual([[503, 503], [{ run: 2 }, { run: 2 }], { run: 2 }]);
  await server.close();
});
