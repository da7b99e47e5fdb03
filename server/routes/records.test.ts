import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { Definition } from '../services.ts';
import { startServer } from '../start.ts';
import { ask, query, where } from '../testClient.ts';

const relation = (type: 'belongsTo' | 'hasMany' | 'manyToMany', tableId: string) => ({ type: { type, tableId } });
const binding = (type: string, fieldId?: string) => ({ type: 'binding' as const, source: { type, fieldId } });
const definition: Definition = {
  id: 'school',
  name: 'School',
  datasources: {
    db: {
      usersTableId: 'people',
      tables: {
        people: {
          fields: {
            email: { type: 'text' },
            password: { type: 'password' },
            photo: { type: 'image' },
            clubs: relation('manyToMany', 'clubs'),
            teacher: relation('hasMany', 'lessons'),
          },
        },
        clubs: {
          fields: { name: { type: 'text' }, place: { type: 'location' }, clubs: relation('manyToMany', 'people'), club: relation('hasMany', 'lessons') },
        },
        lessons: {
          fields: {
            title: { type: 'text', name: 'Title' },
            minutes: { type: 'number', name: 'Minutes' },
            starts: { type: 'date' },
            open: { type: 'boolean' },
            sheet: { type: 'file' },
            club: relation('belongsTo', 'clubs'),
            teacher: relation('belongsTo', 'people'),
          },
        },
      },
    },
  },
  components: {
    home: {
      id: 'home',
      name: 'Home',
      layout: { body: [], fixed: [] },
      dataBindings: {
        all: binding('count'),
        long: binding('max', 'minutes'),
        span: binding('minMax', 'minutes'),
        mean: binding('average', 'minutes'),
        rows: binding('data'),
      },
    },
  },
};
const at = (latitude: number) => ({ name: 'Hall', coordinates: { latitude, longitude: 0 } });

let server: Awaited<ReturnType<typeof startServer>>;
let tables: string;
beforeAll(async () => {
  server = await startServer({
    definition,
    records: {
      clubs: [{ name: 'Tap', place: at(10) }, { name: 'Ballet', place: at(3) }, { name: 'Jazz' }],
      people: [
        { email: 'ann@school.example', password: 'secret', clubs: [1, 2] },
        { email: 'bob@school.example', clubs: [2] },
      ],
      lessons: [
        { title: 'bravo', minutes: 45, open: true, club: 1, teacher: 1 },
        { title: 'Alpha', minutes: 60, club: 1, teacher: 2 },
        { title: 'Charlie', minutes: 30, club: 2, teacher: 1 },
        { title: 'alpha', minutes: 45, club: 2 },
      ],
    },
  });
  tables = `${server.url}/databases/db/tables`;
});
afterAll(() => server.close());

const list = async (table: string, parameters: { [name: string]: string | number }) => (await ask(`${tables}/${table}${query(parameters)}`)).data;
const ids = async (table: string, parameters: { [name: string]: string | number }) =>
  (await list(table, parameters)).map((record: { id: number }) => record.id);
const relatedTo = (fieldId: string, tableId: string, filter: object) => ({ filter: JSON.stringify({ fieldId, tableId, ...filter }) });

test.each([
  ['as they were made', 'lessons', {}, [1, 2, 3, 4]],
  ['by text, equal ones by id', 'lessons', { sort: 'title' }, [2, 4, 1, 3]],
  ['descending, a page at a time', 'lessons', { sort: '-minutes', limit: 2, offset: 1 }, [1, 4]],
  ['by a field that is not there', 'lessons', { sort: 'nothing' }, [1, 2, 3, 4]],
  ['by distance, those without a place first', 'clubs', { sort: 'place', sortReference: '0,0' }, [3, 2, 1]],
  ['of a record', 'lessons', relatedTo('club', 'clubs', { id: 2 }), [3, 4]],
  ['of a record, the latest first', 'lessons', { ...relatedTo('club', 'clubs', { id: 2 }), sort: '-id' }, [4, 3]],
  ['of nothing yet', 'lessons', relatedTo('club', 'clubs', {}), []],
  ['through a record between', 'lessons', relatedTo('club', 'clubs', { through: { fieldId: 'clubs', tableId: 'people', id: 2 } }), [3, 4]],
  ['many to many, from either end', 'people', relatedTo('clubs', 'clubs', { id: 2 }), [1, 2]],
  ['that others point to', 'clubs', relatedTo('club', 'lessons', { id: 3 }), [2]],
  ['by a field of a related record', 'lessons', where({ mainFieldId: 'teacher', targetTable: 'people', id: 'email' }, 'contains', 'BOB'), [2]],
  ['whose related record has nothing there', 'lessons', where({ mainFieldId: 'teacher', targetTable: 'people', id: 'email' }, '=='), [4]],
  ['that hold a record in a list', 'people', where('clubs', 'listContains', 1), [1]],
  ['that lack it', 'people', where('clubs', 'listNotContains', 1), [2]],
  ['that lack one that belongs to nobody', 'people', where('teacher', 'listNotContains', 4), [1, 2]],
  [
    'near a point',
    'clubs',
    { column_filter: btoa(JSON.stringify([[{ field: 'place', type: 'distanceLessThan', value: at(0), options: { radiusKms: 500 } }]])) },
    [2],
  ],
  ['by a password: never', 'people', where('password', 'contains', '.'), []],
] as const)('lists records %s', async (_, table, parameters, expected) => {
  expect(await ids(table, parameters as never)).toEqual(expected);
});

test('a record carries what it was asked to bring along', async () => {
  const [tap] = await list('clubs', { include: 'clubs,club.teacher', counts: 'clubs,club,t_elsewhere', limit: 1 });
  expect(tap).toMatchObject({ _meta: { id: 1, datasourceId: 'db', tableId: 'clubs' }, clubs_count: 1, club_count: 2, clubs_value: [{ id: 1 }] });
  expect(tap.club_value.map((lesson: any) => [lesson.title, lesson.teacher, lesson.teacher_value.email])).toEqual([
    ['bravo', 1, 'ann@school.example'],
    ['Alpha', 2, 'bob@school.example'],
  ]);
  expect(JSON.stringify(tap)).not.toContain('password');
});

test('aggregates come as rows, over the whole filtered collection', async () => {
  const asked = { componentId: 'home', limit: 1, ...where('minutes', '>', 40) };
  expect(await list('lessons', { ...asked, bindingIds: 'all,long,span,mean' })).toEqual([
    { id: 'count_all', _meta: { id: 'count_all', datasourceId: 'db', tableId: 'lessons' }, lessons_count: 3 },
    expect.objectContaining({ id: 'max_long', lessons_max: 60 }),
    expect.objectContaining({ id: 'minMax_span', lessons_minMax: [45, 60] }),
    expect.objectContaining({ id: 'average_mean', lessons_average: 50 }),
  ]);
  expect(await ids('lessons', { ...asked, bindingIds: 'rows' })).toEqual([1]);
});

describe('a record', () => {
  test('is made once for one key, changed, and deleted with its links only', async () => {
    const headers = { 'Idempotency-Key': 'k1' };
    const sheet = { url: 'a', filename: 'A', size: 1 };
    const fields = { title: 'Delta', minutes: ' 50 ', open: null, starts: '2026-05-01T20:00:00+02:00', sheet, club: 3 };
    const made = await ask(`${tables}/lessons`, { ...fields, sheet: { ...sheet, uri: 'a', more: [{}] } }, { headers });
    expect(made.data).toMatchObject({ ...fields, minutes: 50, starts: '2026-05-01T18:00:00.000Z' });
    expect(made.data.sheet).toEqual(sheet);
    expect((await ask(`${tables}/lessons`, fields, { headers })).data).toEqual(made.data);
    expect(await ids('lessons', where('title', '==', 'Delta'))).toEqual([made.data.id]);

    const url = `${tables}/lessons/${made.data.id}`;
    const changed = (await ask(url, { title: '' }, { method: 'PUT' })).data;
    expect(changed).toMatchObject({ title: null, minutes: 50 });
    const untouched = (await ask(url, {}, { method: 'PUT' })).data;
    expect(untouched.updated_at > changed.updated_at).toBe(true);

    expect((await ask(`${tables}/clubs/3`, undefined, { method: 'DELETE' })).status).toBe(200);
    expect((await ask(url)).data.club).toBeNull();
    expect((await ask(url, undefined, { method: 'DELETE' })).status).toBe(200);
    for (const method of ['GET', 'DELETE']) expect((await ask(url, undefined, { method })).status).toBe(404);
    expect((await ask(url, {}, { method: 'PUT' })).status).toBe(404);
  });

  test.each([
    ['many to many', 'people/2/clubs', 'clubs', 1, () => ids('people', relatedTo('clubs', 'clubs', { id: 1 })), [1, 2], [1]],
    ['from the one', 'lessons/4/teacher', 'people', 2, () => ids('lessons', relatedTo('teacher', 'people', { id: 2 })), [2, 4], [2]],
    ['from the many', 'people/2/teacher', 'lessons', 4, () => ids('lessons', relatedTo('teacher', 'people', { id: 2 })), [2, 4], [2]],
  ] as const)('is linked and unlinked, twice without harm: %s', async (_, path, tableId, id, linked, after, before) => {
    for (const _ of [1, 2]) expect((await ask(`${tables}/${path}`, { tableId, id })).status).toBe(200);
    expect(await linked()).toEqual(after);
    for (const _ of [1, 2]) expect((await ask(`${tables}/${path}/${tableId}/${id}`, undefined, { method: 'DELETE' })).status).toBe(200);
    expect(await linked()).toEqual(before);
  });

  test('is checked without being stored', async () => {
    const check = async (path: string, fields: object, method?: string) => {
      const { status, data } = await ask(`${tables}/${path}?validateMode=true`, fields, { method });
      return [status, data];
    };
    expect(await check('lessons', { title: 'Echo', minutes: '12' })).toEqual([200, {}]);
    expect(await check('lessons', { minutes: 'many', starts: 'soon' })).toEqual([
      422,
      { minutes: 'Minutes must be a number.', starts: 'starts must be a date and time.' },
    ]);
    expect(await check('users', { email: 'ANN@school.example' })).toEqual([422, { email: 'This email address already has an account.' }]);
    expect(await check('users', { email: 'ann' })).toEqual([422, { email: 'This is not an email address.' }]);
    expect(await check('people/1', { email: 'ann@school.example' }, 'PUT')).toEqual([200, {}]);
    expect(await ids('lessons', where('title', '==', 'Echo'))).toEqual([]);
  });

  test('is refused with a sentence', async () => {
    expect(await ask(`${tables}/users`, { email: 'bob@school.example' })).toMatchObject({
      status: 409,
      data: { message: 'This email address already has an account.' },
    });
    expect(await ask(`${tables}/lessons`, { minutes: 'many' })).toMatchObject({ status: 422, data: { message: 'Minutes must be a number.' } });
    expect(await ask(`${tables}/lessons`, { club: 999 })).toMatchObject({ status: 404, data: { message: 'This no longer exists.' } });
    expect(await ids('lessons', {})).toEqual([1, 2, 3, 4]);
  });
});
