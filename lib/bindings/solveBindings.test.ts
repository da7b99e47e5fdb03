import { expect, test } from 'vitest';
import { remember } from '../data/remember.ts';
import { createTestServices } from '../data/test/services.ts';
import { telling } from '../data/test/telling.ts';
import type { Formula } from '../definition/binding.ts';
import type { LibraryComponentManifest } from '../definition/manifest.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { getBindingValue } from './evaluate.ts';
import { solveBindings } from './solveBindings.ts';
import { all, bind, definition, field, given, item } from './test/school.ts';

const ofItems = { role: 'listItem', reference: 'items' } as const;
const manifest: LibraryComponentManifest = {
  props: [
    { name: 'items', type: 'list' },
    { name: 'color', type: 'color' },
    { name: 'onColor', type: 'color' },
    { name: 'limit', type: 'number' },
    { name: 'note', type: 'text', role: ['formValue', 'autosaveInput'] },
    { name: 'missing', type: 'text' },
    { name: 'noList', type: 'list' },
    { name: 'isBallet', type: 'condition' },
    { name: 'bar', type: 'object', members: [{ name: 'fill', type: 'color' }] },
    { name: 'brand', type: 'text', global: true },
    { name: 'isOwn', type: 'boolean', ...ofItems },
  ],
  childComponents: [
    { name: 'line', ...ofItems, props: [{ name: 'text', type: 'text', styles: { fontFamily: '@body', fontWeight: '500' } }] },
    { name: 'picture', props: [{ name: 'image', type: 'image' }] },
  ],
};
const app = {
  ...definition,
  branding: { primary: '#6B1F47', text: '#2B1A26', body: 'Sans', heading: 'Serif' } as never,
  libraryComponentManifests: { kit: { List: manifest } },
  libraryGlobals: { kit: { List: { brand: 'Swan' } } },
};
const student = item('students', 'rows');
const object: ObjectDefinition = {
  id: 'list',
  type: 'libraryComponent',
  attributes: {
    libraryName: 'kit',
    componentName: 'List',
    items: bind(all('students'), { id: 'rows' }),
    color: '@primary',
    onColor: '@contrast:color',
    limit: '5',
    note: bind(field(given('classes'), 'name')),
    missing: bind(field(given('classes'), 'song')),
    noList: bind(given('classes')),
    isBallet: bind(field(given('classes'), 'name'), { comparator: '==', comparison: 'ballet' }),
    bar: { fill: '@primary' },
    brand: 'ignored',
    isOwn: bind(field(student, 'own', 'boolean')),
    line: { text: ['', bind(field(student, 'name')), '!'], styles: { text: { color: '@primary' } } },
    picture: {
      image: {
        type: 'imageBinding',
        binding: bind(field(given('classes'), 'photo', 'image')),
        options: { placeholderImageEnabled: true, placeholderImage: 'a.png' },
      },
    },
  },
};

function start() {
  const services = createTestServices('http://school.example', app);
  const { dispatch, getState } = services.getStore();
  dispatch({ type: 'NAVIGATE', route: { target: 'home', params: { 'db.classes': 1 } } });
  const [route] = getState().routes;
  const receive = (tableId: string, data: object[]) =>
    telling(dispatch)({ type: 'FETCH_COLLECTION_FULFILLED', payload: { data }, meta: { tableId, bindingId: 'rows', routeParams: route!.params } });
  const record = (tableId: string, id: number, fields: object) => ({ id, ...fields, _meta: { id, datasourceId: 'db', tableId } });
  const context: Context = { services, route: route!, read: select => select(getState()), objectId: object.id };
  return { receive, record, context, dispatch, getState };
}

test('a library component gets what its manifest asks for', () => {
  const { receive, record, context, dispatch } = start();
  receive('classes', [record('classes', 1, { name: 'ballet' })]);
  receive('students', [record('students', 7, { name: 'Mia', own: false })]);
  dispatch({ type: 'SET_INPUT_VALUES', routeKey: context.route.key, values: { 'list.note': 'typed' } });
  const text = { fontFamily: 'Sans_500', fontWeight: '500', color: '#6B1F47' };
  const items = [{ id: 7, _meta: record('students', 7, {})._meta, isOwn: false, line: { text: 'Mia!', styles: { text } } }];
  expect(solveBindings(object, context)).toEqual({
    componentProps: {
      items,
      color: '#6B1F47',
      onColor: '#fff',
      limit: 5,
      note: { value: 'typed', initial: 'ballet' },
      isBallet: true,
      bar: { fill: '#6B1F47' },
      brand: 'Swan',
      line: { styles: { text } },
      picture: { image: { uri: 'a.png' } },
    },
    bindingValues: { rows: items },
  });
  expect(solveBindings({ ...object, attributes: {} }, context)).toEqual({});
});

test('a changed record is solved again, and the others stay the same', () => {
  const { receive, record, context, getState } = start();
  const get = remember(getState, read => solveBindings(object, { ...context, read }).componentProps?.items);
  receive('students', [record('students', 1, { name: 'Mia' }), record('students', 2, { name: 'Kim' })]);
  const before = get();
  receive('students', [record('students', 1, { name: 'Mia', born: '2015-05-01' }), record('students', 2, { name: 'Kate' })]);
  const after = get();
  expect(after.map((solved: object, i: number) => solved === before[i])).toEqual([true, false]);
  expect(after[1].line.text).toBe('Kate!');
});

test('a random number stays until the next visit, but in a row or for an action it is drawn anew', async () => {
  const { context, getState } = start();
  const formula: Formula = { type: 'formula', id: 'f', componentId: 'home', parsedFormula: ['random', '100000000', '999999999'] };
  const draw = (more = {}) => [1, 2].map(() => getBindingValue(formula, { ...context, ...more }) as number);
  const [first, second] = draw();
  await Promise.resolve();
  expect([second, ...draw(), Object.values(getState().random)[0]!.value]).toEqual(Array(4).fill(first));
  expect(first! >= 1e8 && first! < 1e9).toBe(true);
  for (const more of [{ isAction: true }, { row: { listIds: [], tableId: 'a', id: 1 } }]) expect(new Set(draw(more)).size).toBe(2);
});
