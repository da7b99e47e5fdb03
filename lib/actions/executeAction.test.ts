import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { startServer } from '../../server/start.ts';
import { ask } from '../../server/testClient.ts';
import { screenAnswered } from '../data/answered.ts';
import { authenticate } from '../data/authSlice.ts';
import { fetch } from '../data/dataSlice.ts';
import { changeValue, getValue, setDefaultValue, uploadFile } from '../data/formInputs.ts';
import { standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { connectThrough } from '../data/test/faults.ts';
import { createTestServices } from '../data/test/services.ts';
import { type ActionDefinition, type ActionOf, type ActionType, actionTypes, type FieldValue, type RecordSource } from '../definition/action.ts';
import type { AppDefinition } from '../definition/app.ts';
import { type BindingSource, dataTypes, selectorTypes, sourceTypes, type Value } from '../definition/binding.ts';
import type { ActionContext } from './context.ts';
import { executeAction } from './executeAction.ts';

const relation = (type: 'belongsTo' | 'hasMany' | 'manyToMany', tableId: string) => ({ type: { type, tableId } });
const screen = (id: string) => ({ id, name: `Screen ${id}`, layout: { body: [], fixed: [] } });
const app: AppDefinition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'home',
  authComponentId: 'login',
  components: { home: screen('home'), login: screen('login'), next: screen('next'), other: screen('other') },
  libraryComponentManifests: {},
  datasources: {
    db: {
      usersTableId: 'people',
      tables: {
        people: { fields: { email: { type: 'text' }, password: { type: 'password' }, full_name: { type: 'text' } } },
        clubs: { fields: { name: { type: 'text' }, clubs: relation('manyToMany', 'lessons') } },
        lessons: {
          fields: {
            title: { type: 'text' },
            open: { type: 'boolean' },
            sheet: { type: 'file' },
            club: relation('belongsTo', 'clubs'),
            clubs: relation('manyToMany', 'clubs'),
          },
        },
      },
    },
  },
};

let server: Awaited<ReturnType<typeof startServer>>;
let services: Services;
const alerts: (readonly [string, string?])[] = [];
beforeAll(async () => {
  const actions = { double: ({ inputs }: any) => ({ result: { number: Number(inputs.n) * 2 } }) };
  server = await startServer({ definition: app, actions });
});
afterAll(() => server.close());
beforeEach(() => {
  alerts.length = 0;
  services = createTestServices(server.url, app, { alert: (title, message) => void alerts.push([title, message]) });
  services.getStore().dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { from: 'start' } }] });
});

const state = () => services.getStore().getState();
const top = () => standing(state().routes)[0]!;
const context = (more: Partial<ActionContext> = {}): ActionContext => ({
  services,
  route: top(),
  component: app.components.home!,
  setDirty: async () => true,
  ...more,
});
let ids = 0;
const action = <T extends ActionType>(actionType: T, options?: ActionOf<T>['options']): ActionOf<T> => ({ id: `a${++ids}`, actionType, options });
const run = (actions: readonly ActionDefinition[], more?: Partial<ActionContext>) => executeAction({ actions }, context(more));

const table = (tableId: string) => ({ datasourceId: 'db', tableId });
const create = (tableId: string, fields: { readonly [fieldId: string]: Value }) =>
  action(actionTypes.CREATE_OBJECT, { ...table(tableId), fields: Object.entries(fields).map(([fieldId, source]) => ({ fieldId, source })) });
const created = (tableId: string): RecordSource => ({
  type: sourceTypes.DATA,
  dataType: dataTypes.OBJECT,
  ...table(tableId),
  selector: { type: selectorTypes.CREATED_OBJECT },
});
const navigate = (target: string, options?: object) => action(actionTypes.NAVIGATE, { target, ...options });
const input = (objectId: string): BindingSource => ({ type: sourceTypes.INPUT, objectId });
const stored = async (tableId: string, id: unknown) => (await ask(`${server.url}/databases/db/tables/${tableId}/${id}?include=clubs`)).data;
const idOf = (tableId: string) => top().params[`db.${tableId}`];

test('later actions see what earlier ones have made, and the next screen gets it with its parents', async () => {
  const outcome = await run([
    create('clubs', { name: 'Chess' }),
    create('lessons', { title: 'Openings', club: created('clubs'), open: false }),
    action(actionTypes.UPDATE_OBJECT, { bindingId: created('lessons'), fields: [{ fieldId: 'title', source: ['More ', 'openings'] }] }),
    navigate('next', { params: { tab: 'first' } }),
  ]);
  expect(outcome).toBe('done');
  expect(await stored('lessons', idOf('lessons'))).toMatchObject({ title: 'More openings', club: idOf('clubs') });
  expect(top()).toMatchObject({ target: 'next', params: { from: 'start', tab: 'first' } });
});

test('the first navigation whose condition holds is the only one', async () => {
  const outcome = await run([
    navigate('next', { conditional: { type: 'binding', source: 'a', comparator: '==', comparison: 'b' } }),
    navigate('other'),
    navigate('next'),
    create('clubs', { name: 'After the navigation' }),
  ]);
  expect(outcome).toBe('done');
  expect(standing(state().routes).map(route => route.target)).toEqual(['other', 'home']);
  expect(Object.values(state().data.tables.clubs!)).toMatchObject([{ name: 'After the navigation' }]);
});

test('inputs are empty after a creation that used them, and keep their text when it fails', async () => {
  const { dispatch } = services.getStore();
  const type = (text: string) => dispatch(changeValue(top().key, 'title', text));
  const typed = () => getValue(state(), top().key, 'title');
  const list = [create('clubs', { name: input('title') })];
  setTimeout(() => type('Drama'), 100); // Still being typed when the list starts.
  expect(await run(list)).toBe('done');
  expect(Object.values(state().data.tables.clubs!)).toMatchObject([{ name: 'Drama' }]);
  expect(typed()).toBeUndefined();

  type('Drama');
  expect(await run([...list, create('clubs', { nonsense: 'x' }), navigate('next')])).toBe('failed');
  expect(typed()).toBe('Drama');
  expect(top().target).toBe('home');
  expect(state().toasts.toast?.body).toContain('nonsense');
});

test('a relation in an update is linked by itself, and the rest is still written', async () => {
  const club = { ...created('clubs'), options: { operation: 'createAssociation' } } as const;
  const update = (fields: readonly FieldValue[]) => action(actionTypes.UPDATE_OBJECT, { bindingId: created('lessons'), fields });
  await run([
    create('clubs', { name: 'Choir' }),
    create('lessons', { title: 'Scales' }),
    update([
      { fieldId: 'clubs', source: club },
      { fieldId: 'title', source: 'Chords' },
    ]),
    navigate('next'),
  ]);
  expect(await stored('lessons', idOf('lessons'))).toMatchObject({ title: 'Chords', clubs_value: [{ name: 'Choir' }] });

  const gone: RecordSource = { type: sourceTypes.DATA, ...table('lessons'), selector: { type: selectorTypes.SELECT_VALUE, selectObjectId: 'nothing chosen' } };
  services.getStore().dispatch(screenAnswered(top().key));
  expect(await run([action(actionTypes.UPDATE_OBJECT, { bindingId: gone, fields: [{ fieldId: 'clubs', source: club }] })])).toBe('skipped');
});

test('what has not arrived deletes nothing', async () => {
  const { data: club } = await ask(`${server.url}/databases/db/tables/clubs`, { name: 'Chess' });
  const { dispatch, getState } = services.getStore();
  dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { 'db.clubs': club.id } }] });
  const given: RecordSource = { type: sourceTypes.DATA, dataType: dataTypes.OBJECT, ...table('clubs'), selector: { type: selectorTypes.ROUTE_PARAM } };
  const isNameless = { type: 'binding', source: { type: sourceTypes.FIELD, fieldId: 'name', source: given }, comparator: '==' } as const;
  const list = [action(actionTypes.DELETE_OBJECT, { bindingId: given, conditional: isNameless }), navigate('next')];
  expect([await run(list, { setDirty: async () => false }), top().target]).toEqual(['failed', 'home']);
  expect(getState().toasts.toast?.body).toContain('No connection');
  const left = async () => {
    dispatch({ type: 'NAVIGATE', route: { target: 'next' } });
    return true;
  };
  expect(await run(list, { setDirty: left })).toBe('failed');
  dispatch({ type: 'BACK', from: top() });
  // One reply that gets lost ends nothing.
  const answers = [false, true];
  const over = run(list, { setDirty: async () => answers.shift()! });
  dispatch(screenAnswered(top().key));
  await over;
  expect(top().target).toBe('next');
  expect(await stored('clubs', club.id)).toMatchObject({ name: 'Chess' });
});

const lesson: RecordSource = { type: sourceTypes.DATA, dataType: dataTypes.OBJECT, ...table('lessons'), selector: { type: selectorTypes.ROUTE_PARAM } };
const chosen: RecordSource = { ...lesson, ...table('clubs'), selector: { type: selectorTypes.SELECT_VALUE, selectObjectId: 'choice' } };
const name: BindingSource = { type: sourceTypes.FIELD, fieldId: 'name', source: chosen };
const doubled: BindingSource = { type: sourceTypes.CUSTOM_ACTION, customActionId: 'double', key: 'result.number' };
const entitle = (title: Value) => action(actionTypes.UPDATE_OBJECT, { bindingId: lesson, fields: [{ fieldId: 'title', source: title }] });
test.each<[string, readonly ActionDefinition[], object]>([
  ['writes', [entitle([name])], { title: '21' }],
  ['links', [action(actionTypes.CREATE_ASSOCIATION, { object1: lesson, object2: chosen, fieldId: 'clubs' })], { clubs_value: [{ name: '21' }] }],
  ['sends to the server', [action(actionTypes.CUSTOM, { customActionId: 'double', source: { n: [name] } }), entitle([doubled])], { title: '42' }],
  ['puts into an input', [action(actionTypes.SET_INPUT_VALUE, { inputId: 'title', source: name }), entitle(input('title'))], { title: '21' }],
])('an action waits for the choice that it %s', async (_, list, expected) => {
  const make = async (tableId: string, fields: object) => (await ask(`${server.url}/databases/db/tables/${tableId}`, fields)).data.id;
  const { dispatch } = services.getStore();
  await make('clubs', { name: '20' });
  await dispatch(fetch(server.url, table('clubs')));
  const [lessonId, clubId] = [await make('lessons', {}), await make('clubs', { name: '21' })];
  dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { 'db.lessons': lessonId } }] });
  const over = run(list);
  setTimeout(() => dispatch(setDefaultValue(top().key, 'choice', clubId)), 500);
  setTimeout(() => dispatch(fetch(server.url, table('clubs'))), 700);
  expect(await over).toBe('done');
  expect(await stored('lessons', lessonId)).toMatchObject(expected);
});

test('a custom action gives its output to the actions that follow', async () => {
  const double = (n: Value) => action(actionTypes.CUSTOM, { customActionId: 'double', source: { n } });
  await run([double('4'), double(doubled), create('clubs', { name: ['Club ', doubled] })]);
  expect(Object.values(state().data.tables.clubs!)).toMatchObject([{ name: 'Club 16' }]);
  expect(await run([action(actionTypes.CUSTOM, { customActionId: 'unknown', source: {} }), navigate('next')])).toBe('failed');
  expect(top().target).toBe('home');
});

test('an action waits for the file that an input still sends, and writes nothing without it', async () => {
  const { dispatch } = services.getStore();
  const lines = await connectThrough(server.url);
  const send = (baseURL: string) => dispatch(uploadFile(baseURL, top().key, 'sheet', 'a.txt', 'aGk=')).catch(() => undefined);
  const list = [create('lessons', { title: 'Notes', sheet: input('sheet') }), navigate('next')];
  lines.fault = () => 500;
  for (const earlier of [undefined, { url: 'earlier', filename: 'b.txt' }]) {
    dispatch(setDefaultValue(top().key, 'sheet', earlier));
    void send(lines.url);
    expect([await run(list), top().target]).toEqual(['failed', 'home']);
  }
  void send(server.url);
  expect([await run(list), top().target]).toEqual(['done', 'next']);
  expect(await stored('lessons', idOf('lessons'))).toMatchObject({ title: 'Notes', sheet: { filename: 'a.txt' } });
  lines.close();
});

const handed: BindingSource = { type: sourceTypes.ACTION_ARGUMENT, argumentIndex: 1, dataType: dataTypes.FILE };
test.each<[string, Value]>([
  ['a value', handed],
  ['a text', [{ type: 'binding', source: handed }]],
])('a file that a component hands over as %s is stored before it is written', async (_, sheet) => {
  const file = { filename: 'notes.txt', data: btoa('Do re mi') };
  await run([create('lessons', { sheet })], { getActionArguments: index => [undefined, file][index] });
  const [lesson] = Object.values(state().data.tables.lessons!);
  expect(lesson!.sheet).toMatchObject({ filename: 'notes.txt', size: 8 });
  expect((await ask(`${server.url}/uploads/${(lesson!.sheet as any).url}`)).data).toBe('Do re mi');
});

test('what goes wrong with a sign-in or a sign-up is said once, in words that fit', async () => {
  const fields = (email: string) => ({ email: { value: email }, password: { value: 'secret' }, full_name: { value: 'Ann' } });
  const signUp = (email: string, options = {}) => {
    const item = action(actionTypes.SIGNUP, { datasourceId: 'db', fields: [], ...options });
    return executeAction({ actions: [item] }, context(), { [item.id]: { fields: fields(email) } });
  };
  const signIn = (password: string, options = {}) => {
    const item = action(actionTypes.AUTHENTICATE, { datasourceId: 'db', authType: 'email', ...options });
    return executeAction({ actions: [item, navigate('next')] }, context(), { [item.id]: { email: { value: 'ann@x.example' }, password: { value: password } } });
  };
  expect(await signUp('ann@x.example')).toBe('done');
  expect(await signUp('ann@x.example')).toBe('failed');
  expect(await signUp('no address')).toBe('failed');
  expect(state().toasts.toast).toBeUndefined();
  expect(await signIn('wrong')).toBe('failed');
  expect(await signIn('wrong', { errorMessage: 'Try again' })).toBe('failed');
  expect(top().target).toBe('home');
  expect(alerts).toEqual([
    ['User email already exists', undefined],
    ['This is not an email address.', undefined],
    ['This email address and password do not belong together.', undefined],
    ['Try again', undefined],
  ]);
  expect(await signIn('secret')).toBe('done');
  expect(top().target).toBe('next');
});

test('whoever has an account by now, but no session yet, is told so', async () => {
  const line = await connectThrough(server.url);
  line.fault = call => (call.endsWith('/sessions') ? 'unreachable' : undefined);
  const item = action(actionTypes.SIGNUP, { datasourceId: 'db', fields: [], errorMessage: 'Choose another address' });
  const fields = { email: { value: 'eve@x.example' }, password: { value: 'secret' } };
  services = createTestServices(line.url, app, { alert: (title, message) => void alerts.push([title, message]) });
  services.getStore().dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'login' }] });
  expect(await executeAction({ actions: [item, navigate('next')] }, context(), { [item.id]: { fields } })).toBe('failed');
  expect(alerts.map(([title]) => title)).toEqual(['Your account has been created']);
  line.close();
});

test('a sign-out ends the screens of its session; a dead session ends by itself, at the first screen of a signed-out user', async () => {
  const { dispatch } = services.getStore();
  const signIn = () => dispatch(authenticate(server.url, 'db', { email: 'ann@x.example', password: 'secret' }));
  await signIn();
  expect(await run([navigate('next'), action(actionTypes.LOGOUT)])).toBe('done');
  expect(state()).toMatchObject({ auth: { tokens: {} }, data: { tables: {} } });

  const { value } = await signIn();
  const { token } = (await ask(`${server.url}/databases/db/sessions`, { email: 'ann@x.example', password: 'secret' })).data;
  await ask(`${server.url}/databases/db/tables/people/1`, { password: 'secret' }, { method: 'PUT', token });
  expect(value.response.data.token).toBe(state().auth.tokens.db);
  // The other session is that of another tab.
  const { secrets } = services.device;
  await secrets.set('SESSION_TOKEN-db', token);
  const tokens = async () => {
    await dispatch(fetch(server.url, { datasourceId: 'db', tableId: 'people' })).catch(() => {});
    return state().auth.tokens;
  };
  await expect.poll(tokens).toEqual({});
  expect(standing(state().routes).map(route => route.target)).toEqual(['login']);
  expect(state().toasts.toast?.body).toBe('Your session has ended. Please sign in again.');
  expect(await run([action(actionTypes.LOGOUT)])).toBe('done');
  expect(await secrets.get('SESSION_TOKEN-db')).toBe(token);
});
