import { expect, test } from 'vitest';
import { conditionCases } from '../../lib/definition/condition-cases.ts';
import { encodeColumnFilter } from '../../lib/definition/query.ts';
import { startServer } from '../start.ts';
import { ask, query } from '../testClient.ts';

test('the server finds the records that the device would keep', async () => {
  const types = [...new Set(conditionCases.map(([dataType]) => dataType))];
  const fields = Object.fromEntries(types.map(type => [type, { type } as { type: 'text' }]));
  const server = await startServer({
    definition: { id: 'cases', name: 'Cases', datasources: { db: { tables: { cases: { fields } } } } },
    records: { cases: conditionCases.map(([dataType, value], n) => ({ id: n + 1, [dataType]: value })) },
  });
  const held = await Promise.all(
    conditionCases.map(async ([field, , type, value = '', , value2], n) => {
      const isThisOne = { field: 'id', type: '==', value: n + 1 };
      const { data } = await ask(
        `${server.url}/databases/db/tables/cases${query({ column_filter: encodeColumnFilter([[{ field, type, value, value2 }, isThisOne]]) })}`,
      );
      return data.length === 1;
    }),
  );
  await server.close();
  expect(conditionCases.filter(([, , , , holds], n) => held[n] !== holds)).toEqual([]);
});
