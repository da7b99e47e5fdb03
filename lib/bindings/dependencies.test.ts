import { afterAll, test as check, expect } from 'vitest';
import { ask } from '../../server/testClient.ts';
import { buildURL } from '../data/urlBuilder.ts';
import type { Binding, FilterCondition } from '../definition/binding.ts';
import { decodeText } from '../definition/query.ts';
import { getSingleActionDependencies } from './actionValues.ts';
import type { DataDependency } from './dependencies.ts';
import { getBindingValue } from './evaluate.ts';
import { all, bind, count, field, given, item, many, one, openSchool, rowOf, test, user } from './test/school.ts';

const school = await openSchool();
afterAll(school.close);

const params = { 'db.classes': 1, 'db.students': 1 };
const search = { type: 'input', objectId: 'search' } as const;
const byName = { sort: { fieldId: 'name' } };

/** A request in short: what it asks for, without what it leaves open. */
function told({ tableId, id, filter, columnFilter, includes, counts, sort, limit, paginate, listenForChanges, bindingId }: DataDependency) {
  const all = { filter, tests: columnFilter && JSON.parse(decodeText(columnFilter)), includes, counts, sort, limit, paginate, listenForChanges };
  const said = Object.entries(all).filter(([, value]) => (Array.isArray(value) ? value.length : value));
  return [id === null ? tableId : `${tableId} ${id}`, ...(said.length ? [Object.fromEntries(said)] : []), `for ${bindingId.join(', ')}`];
}

check.each<[string, { readonly [id: string]: Binding }, unknown[], object?]>([
  [
    'what hangs on one record comes with it',
    { a: bind(field(given('students'), 'name')), b: bind(field(one(given('students'), 'size', 'sizes'), 'label')), c: bind(given('sizes')) },
    [['students 1', { includes: ['size'] }, 'for a, b']],
  ],
  [
    'equal lists are one, with the larger limit',
    {
      a: bind(all('classes', { limit: '2' }), { options: { paginate: true } }),
      b: bind(all('classes', { limit: 5 }), { options: { listenForChanges: true } }),
    },
    [['classes', { limit: 5, paginate: true, listenForChanges: true }, 'for a, b']],
  ],
  [
    'without a limit where one has none, and apart where they are sorted in another way',
    { a: bind(all('classes', { limit: '2' })), b: bind(all('classes')), c: bind(all('classes', {}, byName)), d: bind(count(all('classes'))) },
    [
      ['classes', 'for a, b'],
      ['classes', { sort: 'name' }, 'for c'],
      ['classes', 'for d'],
    ],
  ],
  [
    'the id of a related record is there without it',
    { list: bind(all('classes')), a: bind(field(one(item('classes'), 'home', 'studios'), 'id')), b: bind(field(one(user, 'studio', 'studios'), 'id')) },
    [
      ['classes', 'for list'],
      ['users 1', 'for b'],
    ],
  ],
  [
    'rows bring what they show',
    {
      list: bind(all('students'), { id: 'rows' }),
      a: bind(field(one(item('students', 'rows'), 'school', 'studios'), 'name')),
      b: bind(many(item('students'), 'attends', 'classes')),
      c: bind(count(many(item('classes', 'b'), 'home', 'users'))),
    },
    [['students', { includes: ['school', 'attends'], counts: ['attends.home'] }, 'for list']],
  ],
  [
    'a number instead of records, unless those are shown or tested',
    {
      list: bind(all('studios')),
      a: bind(count(many(item('studios'), 'home', 'classes'))),
      b: bind(count(many(item('studios'), 'school', 'students'))),
      c: bind(field(given('students'), 'name')),
      d: bind(count(many(item('studios'), 'studio', 'users', { filter: [test('email', '!=')] }))),
    },
    [
      ['studios', { includes: ['school', 'studio'], counts: ['home'] }, 'for list'],
      ['students 1', 'for c'],
    ],
  ],
  [
    'a number that hangs on a related record of the row, but not one of several records together',
    {
      list: bind(all('performers')),
      a: bind(count(many(one(item('performers'), 'performs', 'students'), 'attends', 'classes'))),
      b: bind(count(many(many(one(item('performers'), 'stage', 'events'), 'stage', 'performers'), 'performs', 'students'))),
    },
    [['performers', { includes: ['stage.stage.performs'], counts: ['performs.attends'] }, 'for list']],
  ],
  [
    'what an empty search leaves: everything, whatever the other alternatives are',
    {
      a: bind(all('classes', { filter: [[test('name', 'contains', search)], [test('fee', '>', '5')]] })),
      b: bind(all('classes', { filter: [test('fee', '>', '5'), test('name', 'contains', search)] })),
    },
    [
      ['classes', 'for a'],
      ['classes', { tests: [[{ field: 'fee', value: '5', type: '>' }]] }, 'for b'],
    ],
  ],
  [
    "all but what the definition hasn't finished",
    {
      a: bind(all('classes', { filter: [{ comparator: '==' } as FilterCondition, test('fee', '>', '5')] })),
      b: bind(all('students', { queryParams: [null!] })),
      c: bind(all('sizes')),
    },
    [
      ['classes', { tests: [[{ field: 'fee', value: '5', type: '>' }]] }, 'for a'],
      ['sizes', 'for c'],
    ],
  ],
  [
    "nothing of a studio that the user hasn't got",
    { a: bind(all('classes', { filter: [test('home', '==', one(user, 'studio', 'studios'))] })) },
    [['users 2', expect.stringContaining('for source')]],
    { as: 'bob' },
  ],
])('%s', async (_, dataBindings, expected, visit) => {
  const { requests } = await school.show(dataBindings, { params, ...visit });
  expect(requests.map(told)).toEqual(expected);
});

check('a number of a related record comes without the records that it counts', async () => {
  const classes = count(many(one(item('performers'), 'performs', 'students'), 'attends', 'classes'));
  const { requests, context } = await school.show({ list: bind(all('performers')), number: bind(classes) });
  expect([1, 2, 3].map(id => getBindingValue(classes, { ...context, row: rowOf('performers', id) }))).toEqual([2, 1, 1]);
  expect(context.read(({ data }) => data.tables.classes)).toBeUndefined();
  const sizeOf = async (more?: object) => JSON.stringify((await ask(buildURL(school.url, { ...requests[0]!, ...more }))).data).length;
  const [numbers, students, whole] = await Promise.all([{}, { counts: [], includes: ['performs'] }, { includes: ['performs.attends'] }].map(sizeOf));
  expect(numbers! - students!).toBeLessThan(60);
  expect(whole).toBeGreaterThan(numbers! + 500);
});

check('what the settings of an outside service read comes first, and goes along with each request', async () => {
  const { requests } = await school.show({ a: bind(all('feeds')), b: bind(field(user, 'email')) });
  expect(requests.map(({ fetchFirst, ...request }) => [...told(request as DataDependency), fetchFirst, request.auth])).toEqual([
    ['feeds', 'for a', false, [{ key: 'from', value: 'by ' }]],
    ['users 1', 'for b, mail', true, undefined],
    ['feeds', 'for a', false, [{ key: 'from', value: 'by ann@school.example' }]],
  ]);
});

check('an action list is resolved when its turn comes', async () => {
  const { context } = await school.show({}, { params, values: { search: 'x', '5.note': 'y' } });
  const conditional = bind(field(given('classes'), 'fee', 'number'), { comparator: 'between', comparison: 1, comparison2: bind(search) });
  const fields = [
    { fieldId: 'name', source: search },
    { fieldId: 'song', source: 'a.mp3', fileName: 'A' },
  ];
  const options = { bindingId: given('classes'), fields, conditional, params: { tab: 'news' } };
  const [values, inputs] = getSingleActionDependencies({ id: '1', actionType: 'updateObject', options }, context);
  expect(values).toEqual({
    bindingId: { value: 1 },
    fields: { name: { inputId: 'search', value: 'x' }, song: { value: { url: 'a.mp3', filename: 'A' } } },
    params: { tab: { value: 'news' } },
    conditional: { value: undefined },
    conditionalComparison: { value: 1 },
    conditionalComparison2: { value: 'x' },
  });
  expect(inputs).toEqual(['search', 'search']);
});

check('a request tells what narrows its list and may change', async () => {
  const filter = [
    test('name', 'contains', ['', bind(search)]),
    test('size', '==', { ...given('sizes'), selector: { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'size' } }),
    test('name', '!=', field(user, 'email')),
  ];
  const dataBindings = { a: bind(count(all('students', { filter }))), b: bind({ type: 'input', objectId: 'other' }) };
  const { requests } = await school.show(dataBindings, { values: { search: 'Ann', size: 2, other: 'x' } });
  expect(requests.at(-1)!.answers).toBe('["Ann",2,"ann@school.example"]');
});
