import { afterAll, test as check, expect } from 'vitest';
import { telling } from '../data/test/telling.ts';
import type { BindingSource, Value } from '../definition/binding.ts';
import { getActionSourceValue, getInputs } from './actionValues.ts';
import type { Context } from './context.ts';
import { getBindingValue, getListIds } from './evaluate.ts';
import { all, bind, count, field, given, item, many, one, openSchool, rowOf, test, user } from './test/school.ts';
import { getVisible } from './visibility.ts';

const school = await openSchool();
afterAll(school.close);

const params = { 'db.classes': 1, 'db.events': 1, 'db.students': 1, tab: 'news', lesson: 2 };
const search: BindingSource = { type: 'input', objectId: 'search' };
const ownCode = field(one(user, 'studio', 'studios'), 'code');
const codeOf = (student: BindingSource) => bind(field(one(student, 'school', 'studios'), 'code'));
/** Tests a relation of the students that a list tests one by one. */
const attends = (list: BindingSource) => test(bind(many(list, 'attends', 'classes')), 'listContains', given('classes'));
const performers = many(given('events'), 'stage', 'performers');

const shown = (value: unknown): unknown =>
  Array.isArray(value)
    ? value.map(shown)
    : value && typeof value === 'object' && 'id' in value
      ? Object.entries(value).find(([name]) => /name|entry|label/.test(name))?.[1]
      : value;

check.each<[string, Value, unknown, object?]>([
  ['a record that the route names', field(given('classes'), 'name'), 'ballet'],
  ['a record two relations away', field(one(given('students'), 'size', 'sizes'), 'label'), 'small'],
  ['a route without the record', field(given('sizes'), 'label'), undefined],
  ['a binding inside another one', bind(field(given('classes'), 'name'), { id: 'inner' }), 'ballet'],
  ['a param of the route', { type: 'param', paramId: 'tab' }, 'news'],
  ['a list, sorted without regard to case', all('classes', {}, { sort: { fieldId: 'name' } }), ['Acro', 'ballet', 'Tap']],
  ['descending, and no more than its limit', all('classes', { limit: '2' }, { sort: { fieldId: 'name', direction: 'desc' } }), ['Tap', 'ballet']],
  ['empty values before others', all('classes', {}, { sort: { fieldId: 'fee', type: 'number' } }), ['Tap', 'Acro', 'ballet']],
  ['a field of the first record', field(all('classes', { limit: 1 }, { sort: { fieldId: 'name' } }), 'name'), 'Acro'],
  ['the id of a related record', field(one(user, 'studio', 'studios'), 'id'), 1],
  ["the user's studio", all('classes', { filter: [test('home', '==', one(user, 'studio', 'studios'))] }), ['ballet', 'Acro']],
  ['nobody without a studio', all('classes', { filter: [test('home', '==', one(user, 'studio', 'studios'))] }), [], { as: 'bob' }],
  ['nobody who is signed out', count(all('students', { filter: [test('school', '==', one(user, 'studio', 'studios'))] })), 0, { as: null }],
  ['a field of a related record', all('students', { filter: [[test(codeOf(item('students')), '==', ownCode)]] }), ['Mia', 'Zoë']],
  ['alternatives, each record once', all('students', { filter: [[test('name', 'contains', 'k')], [test('name', 'contains', 'm')]] }), ['Kim', 'Mia']],
  [
    'a search box that nobody has typed into',
    all('students', { filter: [[test('name', 'contains', search)], [test('name', '==', 'Mia')]] }),
    ['Mia', 'Zoë', 'Kim'],
  ],
  ['a search box with a word in it', all('students', { filter: [test('name', 'contains', search)] }), ['Zoë'], { values: { search: 'ZOË' } }],
  ['a filter of one condition', all('students', { filter: test('name', '==', 'Mia') }), ['Mia']],
  ['dates by a part of them', all('students', { filter: [test('born', 'contains', '2015')] }), ['Mia']],
  ['the blank behind a suggested word', all('students', { filter: [test('name', '==', search)] }), ['Zoë'], { values: { search: 'Zoë ' } }],
  ['a search box that was emptied', all('students', { filter: [test('name', '==', search)] }), ['Mia', 'Zoë', 'Kim'], { values: { search: '' } }],
  [
    'a place that is still being looked up',
    all('students', { filter: [test('name', 'distanceLessThan', search)] }),
    ['Mia', 'Zoë', 'Kim'],
    { values: { search: { fullAddress: 'Main Hall', _pending: true } } },
  ],
  ['linked with a record', many(given('classes'), 'attends', 'students'), ['Mia', 'Zoë']],
  ['linked with nobody', many(given('sizes'), 'size', 'students'), []],
  ['linked over several steps', one(one(performers, 'performs', 'students'), 'size', 'sizes'), ['small', 'large']],
  ['tested by their links', all('students', { filter: [attends(item('students'))] }), ['Mia', 'Zoë']],
  [
    'tested by the links of a related record',
    many(given('events'), 'stage', 'performers', { filter: [attends(one(item('performers'), 'performs', 'students'))] }),
    ['A'],
  ],
  ['a count that the server makes', count(all('students', { filter: [attends(item('students'))] })), 2],
  ['a sum', { type: 'sum', fieldId: 'fee', source: all('classes') }, 1280],
  ['the average of what are no numbers', { type: 'average', fieldId: 'name', source: all('classes') }, null],
  ['the smallest and the largest', { type: 'minMax', fieldId: 'fee', source: all('classes', { limit: 2 }) }, [80, 1200]],
  [
    'a text: no trace of what is empty, but of a number',
    ['Fee ', bind(field(given('sizes'), 'label')), '', bind(count(many(given('sizes'), 'size', 'students')), { id: 'n' })],
    'Fee 0',
  ],
  [
    'a select that names a record',
    field({ ...given('sizes'), selector: { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'size' } }, 'id'),
    2,
    { values: { size: 2 } },
  ],
  [
    'the id of a record that is still on its way, though others of its kind are here',
    [field(all('sizes', { limit: 1 }), 'label'), ' ', field({ ...given('sizes'), selector: { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'size' } }, 'id')],
    'small 2',
    { values: { size: 2 } },
  ],
  ['whether a record is linked', { type: 'autosave', source: many(given('students'), 'attends', 'classes'), value: given('classes') }, true],
  [
    'whether one is linked that a param names',
    {
      type: 'autosave',
      source: many(given('students'), 'attends', 'classes'),
      value: { type: 'param', dataType: 'object', datasourceId: 'db', tableId: 'classes', paramId: 'lesson' },
    },
    true,
  ],
  [
    'the address of a stored file',
    { ...field(field(given('classes'), 'song', 'file'), 'url'), isUploadURL: true },
    expect.stringMatching(/^http:.*\/uploads\/a\.mp3$/),
  ],
])('%s', async (_, source, expected, visit) => {
  const { context } = await school.show({ main: bind(source) }, { params, ...visit });
  expect(shown(getBindingValue(bind(source, { id: 'main' }), context))).toEqual(expected);
});

check('a row shows what hangs on its record, and counts by its own', async () => {
  const students = many(item('sizes', 'sizes'), 'size', 'students');
  const tests = [[test(codeOf(item('students', 'x')), '==', ownCode), attends(item('students', 'x'))]];
  const ofStudio = all('students', { filter: [test('size', '==', item('sizes', 'sizes'))] });
  const bindings = {
    sizes: bind(all('sizes')),
    all: bind(count(students)),
    some: bind(count({ ...students, options: { filter: tests } })),
    names: bind(students),
    others: bind(ofStudio),
    number: bind(count(ofStudio)),
  };
  const { context } = await school.show(bindings, { params });
  const inRow = (id: number) =>
    Object.entries(bindings).map(([name, binding]) => shown(getBindingValue({ ...binding, id: name }, { ...context, row: rowOf('sizes', id, 'sizes') })));
  expect([1, 2].map(inRow).map(values => values.slice(1))).toEqual([
    [2, 2, ['Mia', 'Zoë'], ['Mia', 'Zoë'], 2],
    [1, 0, ['Kim'], ['Kim'], 1],
  ]);
});

check('a changed record leaves its list at once, and a deleted one too', async () => {
  const list = { id: 'list', dataBinding: bind(all('students', { filter: [test('name', '!=', 'Mia')] }, { sort: { fieldId: 'name' } })) };
  const { context, dispatch } = await school.show({ list: list.dataBinding });
  const change = (objectId: number, object?: object) =>
    telling(dispatch)({
      type: object ? 'UPDATE_OBJECT_PENDING' : 'DELETE_OBJECT_PENDING',
      meta: { id: `${objectId}`, kind: object ? 'update' : 'delete', tableId: 'students', objectId, object },
    });
  const ids = [getListIds(list, context)];
  change(3, { name: 'Mia' });
  ids.push(getListIds(list, context));
  change(2);
  ids.push(getListIds(list, context));
  expect(ids).toEqual([[3, 2], [2], []]);
});

check('an action writes ids, numbers and whole pictures, and says which inputs it read', async () => {
  const { context } = await school.show(
    { main: bind(all('students')), mail: bind(field(user, 'email')) },
    { params, values: { fee: '12', photo: { url: 'a.png' }, '7.note': 'hello', '7.form-name': 'Mia' } },
  );
  const inRow: Context = { ...context, row: rowOf('classes', 7) };
  const values = [
    given('classes'),
    bind(all('students'), { id: 'main' }),
    one(user, 'studio', 'studios'),
    { type: 'input', objectId: 'fee', dataType: 'number' } as const,
    bind({ type: 'input', objectId: 'photo', dataType: 'image' }),
    ['', bind({ type: 'input', objectId: ['list', 'note'] }), '!'],
    { type: 'input', objectId: 'form-name' } as const,
    undefined,
  ];
  expect(values.map(value => getActionSourceValue(value, inRow).value)).toEqual([1, [1, 2, 3], 1, 12, { url: 'a.png' }, 'hello!', 'Mia', undefined]);
  const fields = values.map((source, i) => ({ fieldId: `${i}`, source }));
  expect(getInputs({ id: '1', actionType: 'createObject', options: { fields } }, inRow)).toEqual(['fee', 'photo', '7.note', '7.form-name']);
});

check('an object shows while its condition holds', async () => {
  const { context } = await school.show({}, { values: { step: 2 } });
  const step: BindingSource = { type: 'input', objectId: 'step', dataType: 'number' };
  const visible = (visibility: object, more = {}) =>
    getVisible(
      { id: 'a', type: 'label', attributes: { visibility: { type: 'binding', bindingType: 'visibility', source: step, ...visibility }, ...more } },
      context,
    );
  expect([
    visible({ comparator: '==', comparison: '2' }),
    visible({ comparator: '==', comparison: '1' }),
    visible({ comparator: 'between', comparison: 1, comparison2: bind(step) }),
    visible({ bindingType: 'libraryProp', comparator: '==', comparison: '1' }),
    visible({ comparator: '!=' }, { deviceVisibility: { mobile: true } }),
    visible({ comparator: '!=' }, { deviceVisibility: { desktop: true } }),
  ]).toEqual([true, false, true, true, true, false]);
});

check('of two numbers for the same records the newer one counts', async () => {
  const students = many(item('classes'), 'attends', 'students');
  const { context, dispatch } = await school.show({ list: bind(all('classes')), names: bind(students) });
  const { attends_value, ...ballet } = context.read(state => state.data.tables.classes![1]!);
  const tell = (more: object) => {
    telling(dispatch)({ type: 'FETCH_OBJECT_FULFILLED', payload: { data: { ...ballet, ...more } }, meta: { tableId: 'classes', id: 1 } });
    return getBindingValue(count(students), { ...context, row: rowOf('classes', 1) });
  };
  expect([tell({}), tell({ attends_count: 3 }), tell({ attends_value })]).toEqual([2, 3, 2]);
});
