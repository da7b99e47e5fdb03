import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startServer } from '../../server/start.ts';
import { ask } from '../../server/testClient.ts';
import { fetch, updateObject } from '../data/dataSlice.ts';
import { changeValue, getValue, setDefaultValue } from '../data/formInputs.ts';
import { standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { connectThrough, type Fault, type Line } from '../data/test/faults.ts';
import { createTestServices, memoryStorage } from '../data/test/services.ts';
import { type ActionDefinition, type ActionOf, type ActionType, BACK, type RecordSource, actionTypes as types } from '../definition/action.ts';
import type { AppDefinition } from '../definition/app.ts';
import { dataTypes, selectorTypes, sourceTypes, type Value } from '../definition/binding.ts';
import { executeTap } from './tap.ts';

const screen = (id: string) => ({ id, name: id, layout: { body: [], fixed: [] } });
const app: AppDefinition = {
  id: 'chat',
  name: 'Chat',
  launchComponentId: 'home',
  components: { home: screen('home'), next: screen('next') },
  libraryComponentManifests: {},
  datasources: { db: { tables: { notes: { fields: { text: { type: 'text' } } }, jobs: { fields: { text: { type: 'text' } } } } } },
};

let server: Awaited<ReturnType<typeof startServer>>;
let line: Line;
let services: Services;
/** Whether the screen gets its records after a tap. */
let shows: boolean | Promise<boolean>;
let rings = 0;
beforeAll(async () => {
  server = await startServer({ definition: app, actions: { ring: () => ({ rings: ++rings }) } });
});
afterAll(() => server.close());
beforeEach(async () => {
  line = await connectThrough(server.url);
  services = createTestServices(line.url, app, {}, { disableAnalytics: true });
  services.getStore().dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { class: 'A' } }] });
  shows = true;
});
afterEach(() => line.close());

const state = () => services.getStore().getState();
const top = () => standing(state().routes)[0]!;
const leave = () => {
  const from = top();
  services.getStore().dispatch({ type: 'BACK', from });
  services.getStore().dispatch({ type: 'GONE', key: from.key });
};
const action = <T extends ActionType>(id: string, actionType: T, options: ActionOf<T>['options']): ActionOf<T> => ({ id, actionType, options });
const create = (tableId: string, text: Value) =>
  action(`new ${tableId}`, types.CREATE_OBJECT, { datasourceId: 'db', tableId, fields: [{ fieldId: 'text', source: text }] });
const typed = { type: 'input', objectId: 'box' } as const;
const type = (text: string) => services.getStore().dispatch(changeValue(top().key, 'box', text));
/** Whether the screen goes on showing what it showed at the tap. */
let isHeld = false;
const hold = () => {
  isHeld = true;
  return () => void (isHeld = false);
};
const tap = (...actions: ActionDefinition[]) =>
  executeTap([{ actions }], { services, route: top(), component: app.components.home!, setDirty: async () => shows, hold });
const made = async (tableId: string) => (await ask(`${server.url}/databases/db/tables/${tableId}`)).data.map(({ text }: any) => text);
/** The first requests to a table meet this. */
const failing = (tableId: string, fault: Fault, times = 1) => {
  line.fault = call => (call === `POST /databases/db/tables/${tableId}` && times-- > 0 ? fault : undefined);
};

test('a lost reply is no failure: what was done once is done', async () => {
  const before = await made('notes');
  failing('notes', 'reply lost');
  expect([await tap(create('notes', 'Hello')), state().toasts.toast]).toEqual(['done', undefined]);
  expect((await made('notes')).slice(before.length)).toEqual(['Hello']);
});

test('the message about a failed tap stays while something else is tapped, and goes with the next try', async () => {
  failing('notes', 500);
  const told = async (tableId: string) => [await tap(create(tableId, 'Hello')), state().toasts.toast?.body];
  const message = 'A fault';
  expect([await told('notes'), await told('jobs'), await told('notes')]).toEqual([
    ['failed', message],
    ['done', message],
    ['done', undefined],
  ]);
});

test('another tap after lost replies, or before the record shows, makes no second one; afterwards it does', async () => {
  const before = await made('notes');
  const send = () => tap(create('notes', typed));
  type('Hello');
  failing('notes', 'reply lost', 2);
  expect([await send(), getValue(state(), top().key, 'box')]).toEqual(['failed', 'Hello']);
  shows = false;
  expect([await send(), getValue(state(), top().key, 'box')]).toEqual(['done', undefined]);
  type('Hello');
  await send();
  type('Next');
  await send();
  expect((await made('notes')).slice(before.length)).toEqual(['Hello', 'Next']);
  const { dispatch } = services.getStore();
  await dispatch(fetch(line.url, { datasourceId: 'db', tableId: 'notes', bindingId: 'list' }));
  type('Next');
  await send();
  shows = true;
  for (const _ of [1, 2]) {
    type('Bye');
    await send();
  }
  expect((await made('notes')).slice(before.length)).toEqual(['Hello', 'Next', 'Next', 'Bye', 'Bye']);
});

test('whoever opens the app again after lost replies finds their text, and sends it no second time', async () => {
  const before = await made('notes');
  const storage = memoryStorage();
  const openApp = async () => {
    services = createTestServices(line.url, app, { storage }, { disableAnalytics: true });
    await services.getStore().restored;
    services.getStore().dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home' }] });
    services.getStore().dispatch({ type: 'SCREEN_ANSWERED', routeKey: top().key });
  };
  const leftEmpty = { type: 'input', objectId: 'signature' } as const;
  const send = () => tap(create('notes', [typed, leftEmpty]));
  await openApp();
  type('Hello');
  failing('notes', 'reply lost', 2);
  expect(await send()).toBe('failed');
  await expect.poll(() => storage.get('root')).toContain('Hello');
  await openApp();
  expect([getValue(state(), top().key, 'box'), await send()]).toEqual(['Hello', 'done']);
  type('Hello');
  await send();
  expect((await made('notes')).slice(before.length)).toEqual(['Hello', 'Hello']);
});

test('whoever has been elsewhere since replies were lost makes a new record', async () => {
  const before = await made('notes');
  const { dispatch } = services.getStore();
  failing('notes', 'reply lost', 2);
  await tap(create('notes', 'Blank'));
  dispatch({ type: 'NAVIGATE', route: { target: 'next' } });
  dispatch({ type: 'BACK', from: top() });
  await tap(create('notes', 'Blank'));
  expect((await made('notes')).slice(before.length)).toEqual(['Blank', 'Blank']);
});

test('whoever has left before their message failed finds it when they come back, and sends it no second time', async () => {
  const before = await made('notes');
  const { dispatch } = services.getStore();
  const visit = () => dispatch({ type: 'NAVIGATE', route: { target: 'next' } });
  visit();
  type('Hello');
  failing('notes', 'reply lost', 2);
  const sent = tap(create('notes', typed));
  await expect.poll(() => line.arrived).toHaveLength(1);
  leave();
  expect(await sent).toBe('failed');
  visit();
  expect([getValue(state(), top().key, 'box'), await tap(create('notes', typed))]).toEqual(['Hello', 'done']);
  expect((await made('notes')).slice(before.length)).toEqual(['Hello']);
});

test('a screen that is open again stays when the save of its last visit ends', async () => {
  const { dispatch } = services.getStore();
  const visit = () => dispatch({ type: 'NAVIGATE', route: { target: 'next' } });
  for (const target of [BACK, 'home']) {
    visit();
    const { key } = top();
    const saved = tap(create('notes', 'Slow'), action('on', types.NAVIGATE, { target }));
    leave();
    visit();
    expect([await saved, top().key]).toEqual(['done', key]);
    leave();
  }
});

test('while a tap in a row changes something and is about to open a screen, one in another row does nothing', async () => {
  const before = await made('notes');
  const actions = [create('notes', 'In'), action('go', types.NAVIGATE, { target: 'next' })];
  const context = { services, route: top(), component: app.components.home!, setDirty: async () => true };
  const tapRow = (id: number, route = top()) => executeTap([{ actions }], { ...context, route, row: { listIds: ['list'], tableId: 'jobs', id } });
  // Whoever has come anew isn't kept waiting by what still goes on.
  const again = { ...top(), params: { ...top().params } };
  expect(await Promise.all([tapRow(1), tapRow(2), tapRow(3, again)])).toEqual(['done', 'skipped', 'done']);
  expect((await made('notes')).slice(before.length)).toEqual(['In', 'In']);
});

test('a phone whose clock is wrong writes the time as the server has it', async () => {
  for (const wrong of [600_000, -600_000]) {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + wrong });
    for (const text of ['Hello', { type: sourceTypes.DATETIME }]) await tap(create('notes', text));
    vi.useRealTimers();
    expect(Math.abs(Date.parse((await made('notes')).at(-1)) - Date.now())).toBeLessThan(60_000);
  }
});

test.each<Fault>(['unreachable', 'reply lost'])('a later action that is %s is tried until there is an answer, and done once', async fault => {
  const before = [await made('notes'), await made('jobs')];
  failing('jobs', fault, 2);
  expect(await tap(create('notes', 'First'), create('jobs', 'Then'), action('go', types.NAVIGATE, { target: 'next' }))).toBe('done');
  expect([(await made('notes')).slice(before[0]!.length), (await made('jobs')).slice(before[1]!.length)]).toEqual([['First'], ['Then']]);
  expect([top().target, state().toasts.toast?.body]).toEqual(['next', 'No connection to the server. Trying again…']);
});

test('a custom action whose reply was lost in the middle of a list runs once', async () => {
  let lost = 1;
  line.fault = call => (call.includes('custom_actions') && lost-- > 0 ? 'reply lost' : undefined);
  expect(await tap(create('notes', 'First'), action('x', types.CUSTOM, { customActionId: 'ring', source: {} }))).toBe('done');
  expect([rings, line.arrived.filter(call => call.includes('custom_actions')).length]).toEqual([1, 2]);
});

test('what is typed while a message is being sent stays, and can be sent before the first one shows', async () => {
  const before = await made('notes');
  shows = new Promise(() => {});
  type('Hello');
  const sent = tap(create('notes', typed));
  await expect.poll(() => line.arrived).toContain('POST /databases/db/tables/notes');
  type('And another thing');
  await sent;
  expect(getValue(state(), top().key, 'box')).toBe('And another thing');
  const next = tap(create('notes', typed));
  await expect.poll(async () => (await made('notes')).slice(before.length)).toEqual(['Hello', 'And another thing']);
  type('Bye');
  await next;
});

test('a creation comes after the changes that wait', async () => {
  const { dispatch } = services.getStore();
  await tap(create('notes', 'Old'));
  const objectId = Object.values(state().data.tables.notes!)[0]!.id;
  line.fault = () => 'unreachable';
  expect(await dispatch(updateObject({ datasourceId: 'db', tableId: 'notes', objectId, object: { text: 'New' } }))).toBe('kept');
  line.fault = () => undefined;
  await tap(create('jobs', 'Print it'));
  expect(line.arrived.filter(call => !call.startsWith('GET')).map(call => call.replace('/databases/db/tables/', ''))).toEqual([
    'POST notes',
    `PUT notes/${objectId}`,
    'POST jobs',
  ]);
});

test.each([
  ['comes after the changes that wait', undefined, 0],
  ['tells of changes that nobody has taken', 'unreachable', 1],
] as const)('a sign-out %s', async (_, fault, alerts) => {
  const alert = vi.spyOn(services.device, 'alert');
  await tap(create('notes', 'Old'));
  const objectId = Object.values(state().data.tables.notes!)[0]!.id;
  line.fault = () => fault;
  void services.getStore().dispatch(updateObject({ datasourceId: 'db', tableId: 'notes', objectId, object: { text: 'New' } }));
  await tap(action('out', types.LOGOUT, {}));
  expect(alert).toHaveBeenCalledTimes(alerts);
  expect(line.arrived.at(-1)).toMatch(fault ? /^POST/ : /^PUT/);
});

test('a screen opens with the records of the one on which it was asked for, and not over another', async () => {
  const { dispatch } = services.getStore();
  const open = () => tap(create('notes', 'Slow'), action('go', types.NAVIGATE, { target: 'next', params: { tab: 'first' } }));
  const late = open();
  dispatch({ type: 'NAVIGATE', route: { target: 'home', params: { class: 'B' } } });
  expect(await late).toBe('done');
  expect(standing(state().routes).map(({ params }) => params.class)).toEqual(['B', 'A']);
  await open();
  expect(top()).toMatchObject({ target: 'next', params: { class: 'B', tab: 'first' } });
});

test('an input that is empty because its record has not come empties nothing', async () => {
  const { data: note } = await ask(`${server.url}/databases/db/tables/notes`, { text: 'Keep' });
  const { dispatch, subscribe } = services.getStore();
  dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { 'db.notes': note.id } }] });
  dispatch({ type: 'SCREEN_ANSWERED', routeKey: top().key });
  subscribe(() => {
    const text = state().data.tables.notes?.[note.id]?.text;
    if (text !== getValue(state(), top().key, 'box')) dispatch(setDefaultValue(top().key, 'box', text));
  });
  const given: RecordSource = {
    type: sourceTypes.DATA,
    dataType: dataTypes.OBJECT,
    datasourceId: 'db',
    tableId: 'notes',
    selector: { type: selectorTypes.ROUTE_PARAM },
  };
  expect(await tap(action('save', types.UPDATE_OBJECT, { bindingId: given, fields: [{ fieldId: 'text', source: typed }] }))).toBe('done');
  expect(await made('notes')).toContain('Keep');
});

test('a screen that a tap closes keeps its words until it is gone, and lets go of them when the tap has failed', async () => {
  const { dispatch } = services.getStore();
  const visit = () => dispatch({ type: 'NAVIGATE', route: { target: 'next' } });
  const back = action('back', types.NAVIGATE, { target: BACK });
  visit();
  const { key } = top();
  await tap(back);
  // Its records were still on their way.
  expect([top().target, isHeld]).toEqual(['home', false]);
  dispatch({ type: 'GONE', key });
  visit();
  dispatch({ type: 'SCREEN_ANSWERED', routeKey: top().key });
  await tap(action('x', types.CUSTOM, { customActionId: 'nobody knows it', source: {} }), back);
  expect([top().target, isHeld]).toEqual(['next', false]);
  await tap(back);
  expect([top().target, isHeld]).toEqual(['home', true]);
});

test('a custom action that fails says why', async () => {
  expect(await tap(action('x', types.CUSTOM, { customActionId: 'nobody knows it', source: {} }))).toBe('failed');
  expect(state().toasts.toast?.body).toBe('The server does not know this action.');
});

test('an action that nobody performs is reported once', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const dance = 'dance' as 'logout';
  await tap(action('x', dance, {}), action('y', dance, {}));
  expect(error.mock.calls).toEqual([[`I don't know how to "dance"`]]);
  error.mockRestore();
});
