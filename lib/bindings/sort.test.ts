import { afterAll, beforeAll, expect, test } from 'vitest';
import { startServer } from '../../server/start.ts';
import { ask } from '../../server/testClient.ts';
import type { DataRecord } from '../data/state.ts';
import type { SortSpec } from '../definition/binding.ts';
import { applySort } from './sort.ts';

const texts = ['', '9:00', '10 Years', '10:00 – 11:00', '4 p.m.', '16:15', '4:30 PM', 'Álvarez', 'äpfel', 'Łuczak', 'Marsh', 'Østby', 'Zug'];
const records = [7, 2, 12, 9, 0, 11, 8, 5, 3, 10, 1, 6, 4].map(i => ({ text: texts[i]! }));

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  const datasources = { db: { tables: { notes: { fields: { text: { type: 'text' } } } } } } as const;
  server = await startServer({ definition: { id: 'sorts', name: 'Sorts', datasources }, records: { notes: records } });
});
afterAll(() => server.close());

test.each([
  ['text', { fieldId: 'text' }],
  ['-text', { fieldId: 'text', direction: 'desc' }],
] as const)('server and device bring %s into the same order: times as times, letters whatever their case and accents', async (sort, spec: SortSpec) => {
  const read = async (query: string): Promise<DataRecord[]> => (await ask(`${server.url}/databases/db/tables/notes${query}`)).data;
  const textsOf = (list: readonly DataRecord[]) => list.map(({ text }) => text ?? '');
  const order = textsOf(await read(`?sort=${sort}`));
  expect(textsOf(applySort(await read(''), spec, () => undefined))).toEqual(order);
  expect(order).toEqual(sort === 'text' ? texts : texts.toReversed());
});

test('places stay as they came while nobody knows from where to measure', () => {
  const halls = ['North', 'South', 'East'].map((name, id) => ({ id, place: { name } }));
  const farthestFirst: SortSpec = { fieldId: 'place', type: 'location', direction: 'desc', reference: {} };
  expect(applySort(halls, farthestFirst, () => undefined)).toEqual(halls);
});
