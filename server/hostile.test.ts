import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { encodeText } from '../lib/definition/query.ts';
import { startServer } from './start.ts';
import { ask, query } from './testClient.ts';

const evil = `x'"; DROP TABLE notes; --`;
let server: Awaited<ReturnType<typeof startServer>>;
let notes: string;
const errors = vi.spyOn(console, 'error');
beforeAll(async () => {
  server = await startServer({
    definition: {
      id: 'notes',
      name: 'Notes',
      datasources: {
        db: {
          usersTableId: 'people',
          tables: {
            people: { fields: { email: { type: 'text' }, password: { type: 'password' }, tags: { type: { type: 'manyToMany', tableId: 'notes' } } } },
            notes: { fields: { text: { type: 'text' }, at: { type: 'location' }, tags: { type: { type: 'manyToMany', tableId: 'people' } } } },
          },
        },
      },
    },
    records: { notes: [{ text: 'kept' }], people: [{ email: 'a@x.example', password: 'p' }] },
  });
  notes = `${server.url}/databases/db/tables/notes`;
});
afterAll(() => server.close());
/** Whatever comes in, the server answers on purpose, and nothing is lost. */
afterEach(async () => {
  expect(errors).not.toHaveBeenCalled();
  expect((await ask(`${notes}/1`)).data.text).toBe('kept');
});

test.each([evil, '\0', '\ud800', '💃'.repeat(1000), '{"$ne":1}', '%', '1 OR 1=1'])('any text is only a text: %j', async text => {
  const { data } = await ask(notes, { text });
  expect((await ask(`${notes}/${data.id}`)).data.text).toBe(text.toWellFormed());
  const { data: found } = await ask(notes + query({ column_filter: encodeText(JSON.stringify([[{ field: 'text', type: '==', value: text }]])) }));
  expect(found.map((note: any) => note.id)).toEqual([data.id]);
  await ask(`${notes}/${data.id}`, undefined, { method: 'DELETE' });
});

test.each(['sort', 'sortReference', 'include', 'counts', 'componentId', 'bindingIds'])('a name in "%s" is only a name', async place => {
  for (const name of [evil, `-${evil}`, '__proto__', 'constructor', 'tags.tags.tags', ',,'])
    expect((await ask(notes + query({ [place]: name }))).status).toBe(200);
});

test('a path back and forth between two tables is not followed until the server stands still', async () => {
  const made = await Promise.all(Array.from({ length: 20 }, (_, n) => ask(notes, { text: `${n}`, tags: [1] })));
  const reply = (length: number) => ask(notes + query({ include: Array(length).fill('tags').join('.') }));
  expect((await reply(3)).status).toBe(200);
  expect((await reply(9)).status).toBe(413);
  await Promise.all(made.map(({ data }) => ask(`${notes}/${data.id}`, { text: 'x'.repeat(40_000) }, { method: 'PUT' })));
  expect((await reply(2)).status).toBe(413);
  await Promise.all(made.map(({ data }) => ask(`${notes}/${data.id}`, undefined, { method: 'DELETE' })));
});

const addLongNotes = () => Promise.all(Array.from({ length: 200 }, () => ask(notes, { text: 'é'.repeat(49_000) })));

test('whoever reads none of their answers gets no more, until they have', async () => {
  const made = await addLongNotes();
  const replies: Response[] = [];
  for (let n = 0; n < 10; n++) replies.push(await fetch(notes, { headers: { 'Accept-Encoding': 'identity' } }));
  expect(replies.map(({ status }) => status)).toEqual([...Array(6).fill(200), ...Array(4).fill(413)]);
  await Promise.all(replies.map(reply => reply.bytes()));
  expect((await ask(notes)).status).toBe(200);
  await Promise.all(made.map(({ data }) => ask(`${notes}/${data.id}`, undefined, { method: 'DELETE' })));
});

test('a search that would keep everybody waiting is given up', async () => {
  const made = await addLongNotes();
  const search = (type: string) => {
    const anyOf = Array.from({ length: 100 }, () => [{ field: 'text', type, value: 'y' }]);
    return ask(notes + query({ column_filter: encodeText(JSON.stringify(anyOf)) }));
  };
  for (const type of ['contains', '>']) expect((await search(type)).status).toBe(413);
  await Promise.all(made.map(({ data }) => ask(`${notes}/${data.id}`, undefined, { method: 'DELETE' })));
  for (const type of ['contains', '>']) expect((await search(type)).status).toBe(200);
});

const filters: readonly unknown[] = [
  'not json',
  'null',
  '[]',
  '5',
  '{}',
  '{"fieldId":5}',
  JSON.stringify({ fieldId: evil, tableId: 'notes', id: 1 }),
  JSON.stringify({ fieldId: 'tags', through: { fieldId: evil, id: 1 } }),
  JSON.stringify({ fieldId: 'tags', through: [] }),
  `${'{"fieldId":"tags","through":'.repeat(20)}1${'}'.repeat(20)}`,
];
test.each(filters)('a malformed relation filter is refused: %s', async filter => {
  expect((await ask(notes + query({ filter: String(filter) }))).status).toBe(400);
});

const condition = { field: 'text', type: '==', value: 'x' };
test.each([
  '*',
  btoa('not json'),
  ...[
    null,
    {},
    [condition],
    [[5]],
    [[{ ...condition, field: 5 }]],
    [[{ ...condition, type: evil }]],
    [[{ ...condition, type: 'toString' }]],
    [[{ ...condition, field: { mainFieldId: evil, id: 'text' } }]],
    [[{ ...condition, field: 'tags', type: '>' }]],
  ].map(filter => encodeText(JSON.stringify(filter))),
])('a malformed column filter is refused: %s', async filter => {
  expect((await ask(notes + query({ column_filter: filter }))).status).toBe(400);
});

test('conditions with odd values match nothing or something, and never fail', async () => {
  for (const type of ['==', '!=', '>', 'contains', 'between', 'true', 'distanceLessThan'])
    for (const field of ['text', 'at', 'id', 'created_at', evil])
      for (const value of [null, {}, [], true, evil, { coordinates: 5 }, { coordinates: { latitude: 'x' } }, { coordinates: { latitude: 1, longitude: 2 } }])
        expect((await ask(notes + query({ column_filter: encodeText(JSON.stringify([[{ field, type, value, value2: value }]])) }))).status).toBe(200);
});

test.each([
  ['a table that is none', 404, '/databases/db/tables/sqlite_master'],
  ['a table named like a member', 404, '/databases/db/tables/__proto__'],
  ["the server's own table", 404, `/databases/db/tables/${encodeURIComponent('server sessions')}`],
  ['an id that is none', 404, `/databases/db/tables/notes/${encodeURIComponent('1 OR 1=1')}`],
  ['an id beyond all numbers', 404, `/databases/db/tables/notes/${'9'.repeat(30)}`],
  ['an offset that is none', 400, '/databases/db/tables/notes?offset=-1'],
  ['a limit that is none', 400, '/databases/db/tables/notes?limit=1;DROP'],
  ['an action named like a member', 404, '/databases/db/custom_actions/constructor', { inputs: {} }],
  ['an action with an endless input', 413, '/databases/db/custom_actions/any', { inputs: { tag: 'x'.repeat(100_000) } }],
  ['a body that is none', 400, '/databases/db/tables/notes', []],
  ['a body of nothing but names', 400, '/databases/db/tables/notes', Object.fromEntries(Array.from({ length: 70_000 }, (_, n) => [`x${n}`, 0]))],
  ['a text instead of a body', 400, '/databases/db/sessions', '"text"'],
  ['a huge body', 413, '/databases/db/tables/notes', { text: 'x'.repeat(2 ** 21) }],
  ['fields that are none', 422, '/databases/db/tables/notes', { [evil]: 1 }],
  ['a field named like a member', 422, '/databases/db/tables/notes', JSON.parse('{"__proto__":{"admin":true}}')],
  ["a value of the server's own", 422, '/databases/db/tables/notes', { id: 9 }],
  ['a list for a text', 422, '/databases/db/tables/notes', { text: [1] }],
  ['a text that others would wait for', 422, '/databases/db/tables/notes', { text: 'x'.repeat(100_000) }],
  ['a report as long as hundreds', 413, '/events', { appId: 'x'.repeat(100_000) }],
  ['a device whose name would fill the disk', 400, '/devices', { deviceId: 'x'.repeat(100_000) }],
  ['a file of signs that hold nothing', 400, '/uploads', `${'='.repeat(2 ** 20)}x`],
  ['a password of nothing but accents', 400, '/databases/db/sessions', { email: 'a@x.example', password: '\u0301\u0323'.repeat(260_000) }],
  ['a place that is none', 422, '/databases/db/tables/notes', { at: { coordinates: 'here' } }],
  ['a value without a bottom', 400, '/databases/db/tables/notes', JSON.parse(`{"at":${'['.repeat(4000)}${']'.repeat(4000)}}`)],
  ['a value that becomes no text', 400, '/databases/db/sessions', { email: { toString: 1 } }],
  ['an object for a password', 422, '/databases/db/tables/people/1', { password: {} }, 'PUT'],
  ['links without an end', 422, '/databases/db/tables/notes', { tags: Array.from({ length: 20_000 }, (_, id) => id) }],
  ['links that are none', 404, '/databases/db/tables/notes', { tags: ['x'] }],
  ['a relation that is none', 400, `/databases/db/tables/notes/1/${encodeURIComponent(evil)}`, { tableId: 'people', id: 1 }],
  ['a link to nothing', 404, '/databases/db/tables/notes/1/tags', { tableId: 'people', id: evil }],
])(
  '%s is answered with %i',
  async (_, status, path, body?: unknown, method?: string) => {
    expect((await ask(server.url + path, body, { method })).status).toBe(status);
  },
  // Whoever asks meanwhile has to wait, too.
  20_000,
);
