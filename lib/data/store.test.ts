import { beforeEach, expect, test, vi } from 'vitest';
import type { AppDefinition } from '../definition/app.ts';
import type { ObjectDefinition, ScreenDefinition } from '../definition/screen.ts';
import type { Storage } from '../platform/storage.ts';
import { request } from './apiRequest.ts';
import { authenticateOAuth, logout, restartSession, setAuthToken, unsafeGetToken } from './authSlice.ts';
import { getCollection } from './dataSlice.ts';
import type { AppStore } from './events.ts';
import { changeValue, getFinalValue, getValue, resetValue, setDefaultValue, setValues } from './formInputs.ts';
import { RequestError } from './http.ts';
import { evaluateRandomNumber, getRandomNumber } from './random.ts';
import type { Params, State } from './state.ts';
import { createTestServices, memoryStorage } from './test/services.ts';
import { telling } from './test/telling.ts';
import { getCurrentToast, removeToast, triggerToast } from './toasts.ts';

const password = { id: 'secret', type: 'input', attributes: { inputType: 'password' } };
const screen = (id: string, ...children: ObjectDefinition[]): ScreenDefinition => ({
  id,
  name: id,
  layout: { body: [{ id: 'box', type: 'group', children }], fixed: [] },
});
const shared = { id: 'an instance', type: 'componentInstance', attributes: { componentId: 'shared' } };
const app: AppDefinition = {
  id: 'a',
  name: 'A',
  launchComponentId: 'home',
  components: { home: screen('home'), form: screen('form', password, shared), shared: screen('shared', { ...password, id: 'shared secret' }) },
  libraryComponentManifests: {},
  datasources: { db: {}, outside: { type: 'api' } },
};
const tokenOf = (userId: number, session = 1) => `x.${btoa(JSON.stringify({ userId, session }))}.x`;
let storage: Storage;
let store: AppStore;
/** Another tab stores a token, or removes it. Tells whether this one can go on. */
let hear: (token: string | null) => boolean;
const start = async () => {
  const heedOtherTabs = (key: string, goOn: typeof hear) => void (key.endsWith('db') && (hear = goOn));
  store = createTestServices('http://nowhere', app, { storage, secrets: storage, heedOtherTabs }).getStore();
  await store.restored;
  open('home');
};
beforeEach(async () => {
  storage = memoryStorage();
  await start();
});
const open = (target: string, params?: Params) => {
  store.dispatch({ type: 'NAVIGATE', route: { target, params } });
  return store.getState().routes[0]!.key;
};
const leave = (key: string) => {
  store.dispatch({ type: 'BACK', from: store.getState().routes.find(route => route.key === key)! });
  store.dispatch({ type: 'GONE', key });
};

/** A request for a list whose reply comes when the test says so. */
function ask(bindingId: string, offset?: number) {
  let answer!: (records: readonly object[]) => void;
  let fail!: () => void;
  const payload = new Promise((resolve, reject) => {
    answer = data => resolve({ status: 200, data });
    fail = () => reject(new RequestError('Lost'));
  });
  const done = store.dispatch({ type: 'FETCH_COLLECTION', payload, meta: { datasourceId: 'db', tableId: 'dances', bindingId, offset } }).catch(() => {});
  return {
    answer: (...records: object[]) => {
      answer(records);
      return done;
    },
    fail: () => {
      fail();
      return done;
    },
  };
}
const dance = (id: number, more: object = {}) => ({ id, _meta: { id, datasourceId: 'db', tableId: 'dances' }, ...more });
const list = (bindingId: string) => getCollection(store.getState(), bindingId, {});
const idsOf = (bindingId: string) => list(bindingId)?.map(({ id }) => id);
const table = (tableId: string) => store.getState().data.tables[tableId];

test('the newest answer for a page wins, whenever it comes', async () => {
  const [first, lost] = [ask('list'), ask('list')];
  await lost.fail();
  await first.answer(dance(4));
  expect(idsOf('list')).toEqual([4]);
  const [old, recent] = [ask('list'), ask('list')];
  await recent.answer(dance(2));
  await old.answer(dance(1));
  expect(idsOf('list')).toEqual([2]);
  const more = ask('list', 1);
  await more.answer(dance(2), dance(3));
  expect(idsOf('list')).toEqual([2, 3]);
});

test('a failed request keeps the rows, and a list that was never there is not an empty one', async () => {
  await ask('list').fail();
  expect(list('list')).toBeUndefined();
  await ask('list').answer();
  expect(idsOf('list')).toEqual([]);
  await ask('list').answer(dance(1));
  await ask('list').fail();
  expect(idsOf('list')).toEqual([1]);
});

test.each([
  ['', []],
  [null, []],
  [{ id: 1 }, [1]],
  [[{ id: 1 }, null], [1]],
])('the answer %j lists %j', async (data, ids) => {
  const meta = { datasourceId: 'outside', datasource: app.datasources.outside, collectionId: 'songs', bindingId: 'list' };
  await store.dispatch({ type: 'FETCH_COLLECTION', payload: Promise.resolve({ status: 200, data }), meta });
  expect(idsOf('list')).toEqual(ids);
});

test('nothing of a session reaches the next one', async () => {
  const late = ask('list');
  store.dispatch({ type: 'Set_AUTH_TOKEN', datasourceId: 'db', token: 'x.e30.x' });
  await late.answer(dance(1));
  expect(list('list')).toBeUndefined();
  await ask('list').answer(dance(1));
  store.dispatch({ type: 'LOGOUT', datasourceIds: ['db'] });
  expect(list('list')).toBeUndefined();
});

test('whoever signs in without a sign-out before finds nothing of the former user', async () => {
  const signIn = (userId: number, datasourceId = 'db') =>
    store.dispatch(setAuthToken(datasourceId, `x.${btoa(JSON.stringify({ userId, at: Math.random() }))}.x`));
  signIn(1);
  signIn(7, 'outside');
  const key = open('form', { student: 5 });
  store.dispatch(changeValue(key, 'name', 'Ann'));
  await ask('list').answer(dance(1));
  const before = store.getState();
  signIn(1);
  expect({ ...store.getState(), auth: before.auth }).toEqual(before);

  signIn(2);
  open('home');
  expect(store.getState()).toMatchObject({ data: { tables: {}, collections: {} }, formInputs: {} });
  expect(store.getState().routes.filter(({ leaving }) => !leaving)).toMatchObject([{ target: 'home', params: {} }, { target: 'home' }]);
  expect([unsafeGetToken('db'), unsafeGetToken('outside')]).toEqual([store.getState().auth.tokens.db, undefined]);
});

test('a reply adds to what is known, and related records get a place of their own', async () => {
  const studio = { id: 9, _meta: { id: 9, datasourceId: 'db', tableId: 'studios' }, name: 'North' };
  await ask('list').answer(dance(1, { studio: 9, studio_value: studio, students_count: 3, updated_at: '2026-01-02' }));
  expect(table('studios')![9]).toMatchObject({ name: 'North' });

  await ask('other').answer(dance(1, { studio: 9, name: 'Waltz', updated_at: '2026-01-02' }));
  expect(table('dances')![1]).toMatchObject({ name: 'Waltz', studio_value: studio, students_count: 3 });
  const before = [store.getState().data.tables, list('list')];
  await ask('other').answer(dance(1, { studio: 9, name: 'Waltz', updated_at: '2026-01-02' }));
  expect([store.getState().data.tables, list('list')].every((value, i) => value === before[i])).toBe(true);

  await ask('other').answer(dance(1, { studio: 8, updated_at: '2026-01-03' }));
  expect(table('dances')![1]).not.toHaveProperty('studio_value');
  await ask('other').answer(dance(1, { studio: 9, updated_at: '2026-01-02' }));
  expect(table('dances')![1]).toMatchObject({ studio: 8 });
});

test('values that the server computes are no records of the table', async () => {
  await ask('sum').answer({ id: 'count_sum', _meta: { id: 'count_sum', datasourceId: 'db', tableId: 'dances' }, dances_count: 4 });
  expect(idsOf('sum')).toEqual(['count_sum']);
  expect(table('dances')).toBeUndefined();
});

test('typed values belong to the visit on which they were typed', () => {
  const { dispatch, getState } = store;
  const first = open('form', { id: 1 });
  dispatch(setDefaultValue(first, 'size', 'S'));
  dispatch(changeValue(first, 'name', 'Ann'));
  const second = open('form', { id: 1 });
  expect(getValue(getState(), second, 'name')).toBeUndefined();
  dispatch(changeValue(second, 'size', null));
  expect([getFinalValue(getState(), first, 'size'), getFinalValue(getState(), second, 'size')]).toEqual(['S', null]);
  dispatch(resetValue(first, 'name'));
  leave(second);
  dispatch(changeValue(second, 'name', 'written as the screen went'));
  expect(Object.keys(getState().formInputs)).toEqual([first]);
  leave(first);
  expect(getState().formInputs).toEqual({});
});

test('whoever types the default again has changed nothing', () => {
  const key = open('form');
  const shown = (value: unknown, typed: unknown) => {
    store.dispatch(setDefaultValue(key, 'size', value));
    store.dispatch(changeValue(key, 'size', typed));
    store.dispatch(setDefaultValue(key, 'size', 'new'));
    return getValue(store.getState(), key, 'size');
  };
  expect([shown(5, '5'), shown(null, ''), shown(undefined, false), shown(0, ''), shown('S', null)]).toEqual(['new', 'new', 'new', '', null]);
});

test('a sign-out leaves nothing of the session, in the store or on the device', async () => {
  store.dispatch(setAuthToken('db', 'x.e30.x'));
  const key = open('form');
  store.dispatch(changeValue(key, 'name', 'Ann'));
  store.dispatch(evaluateRandomNumber({ id: 'a', multiple: 0, offset: 7 }));
  await ask('list').answer(dance(1));
  await expect.poll(() => storage.get('root')).toContain('Ann');
  store.dispatch(logout(['db']));
  const withoutPlace = ({ routes, auth, ...slices }: State) => slices;
  expect(withoutPlace(store.getState())).toEqual(withoutPlace(createTestServices('http://nowhere', app).getStore().getState()));
  expect([await storage.keys(), unsafeGetToken('db')]).toEqual([[], undefined]);
});

test('whoever signs up or in finds what they have typed after a look at another screen, although the sign-in signs out', async () => {
  store.dispatch(changeValue(open('form', { id: 1 }), 'name', 'kept by an earlier run'));
  await expect.poll(() => storage.get('root')).toContain('earlier');
  await start();
  const typed = { values: { email: 'ann@north.example' }, defaults: {} };
  const screens = [open('home'), open('home')];
  for (const key of screens) store.dispatch(changeValue(key, 'email', typed.values.email));
  store.dispatch(logout(['db']));
  expect(store.getState().formInputs).toEqual(Object.fromEntries(screens.map(key => [key, typed])));
});

test.each([
  [1, 'Ann'],
  [2, undefined],
])('after the server has ended the session of user 1, user %i finds in the form: %s', async (userId, found) => {
  store.dispatch(setAuthToken('db', tokenOf(1)));
  store.dispatch(changeValue(open('form', { id: 1 }), 'name', 'Ann'));
  vi.stubGlobal('fetch', async () => new Response('{}', { status: 401 }));
  await expect(request('db', 'http://nowhere')).rejects.toThrow();
  vi.unstubAllGlobals();
  expect(store.getState()).toMatchObject({ auth: { tokens: {} }, formInputs: {} });
  expect(await Promise.all((await storage.keys()).map(storage.get))).toEqual(['']);
  await store.dispatch(authenticateOAuth('db', { status: 200, data: { token: tokenOf(userId) } }));
  expect(getValue(store.getState(), open('form', { id: 1 }), 'name')).toBe(found);
});

test.each([
  ['signs in again', tokenOf(1, 2), tokenOf(1, 2)],
  ['finds its session ended by the server', '', tokenOf(1)],
  ['signs out', null],
  ['signs in as somebody else', tokenOf(2)],
])('a tab in which user 1 writes, when another one %s', async (_, stored, token?: string) => {
  await store.dispatch(restartSession());
  store.dispatch(setAuthToken('db', tokenOf(1)));
  const key = open('form');
  store.dispatch(changeValue(key, 'name', 'Ann'));
  await expect.poll(() => storage.get('root')).toContain('Ann');
  const asked = ask('list');
  expect(hear(stored)).toBe(Boolean(token));
  if (token) {
    await asked.answer(dance(1));
    expect([idsOf('list'), unsafeGetToken('db'), store.getState().auth.tokens.db]).toEqual([[1], token, token]);
  } else {
    await storage.set('SESSION_TOKEN-db', stored ?? '');
    await start();
  }
  expect(getValue(store.getState(), key, 'name')).toBe(token && 'Ann');
});

test('a random number lasts as long as its screen is open', () => {
  const draw = (id: string, componentId: string) => store.dispatch(evaluateRandomNumber({ id, componentId, multiple: 0, offset: 7 }));
  draw('a', 'home');
  const form = open('form');
  draw('b', 'form');
  leave(form);
  expect(getRandomNumber(store.getState().random, 'a')).toBe(7);
  open('form');
  expect(Object.keys(store.getState().random)).toEqual(['a']);
});

test('after a restart a half-filled form is still there for the same record, without its secrets', async () => {
  const key = open('form', { id: 1 });
  const values = {
    name: 'Ann',
    '7.secret': 'hidden',
    'shared secret': 'hidden',
    'a creation under way': { key: 'k', typed: { name: 'Ann', '7.secret': 'hidden' } },
    file: { uri: 'data:text/plain;base64,QQ==' },
    photo: { preview: 'x', _pending: true },
  };
  store.dispatch(setDefaultValue(key, 'city', 'Leeds'));
  store.dispatch(setValues(key, values));
  await expect.poll(() => storage.get('root')).toContain('Ann');
  expect(await storage.get('root')).not.toMatch(/hidden|QQ==|_pending|Leeds/);

  await start();
  expect(store.getState().formInputs[open('form', { id: 1 })]?.values).toEqual({ name: 'Ann' });
  await start();
  open('form', { id: 2 });
  expect(store.getState().formInputs).toEqual({});
});

test.each([
  ['Sorry', 'Sorry'],
  [{ code: 5, text: 'No' }, 'No'],
  [{ code: 5 }, 'Action Cannot Be Completed'],
  ['<html><title>502 Bad Gateway</title></html>', 'Action Cannot Be Completed'],
])('a refusal with %j shows %j', (data, body) => {
  const refuse = () => telling(store.dispatch)({ type: 'CREATE_OBJECT_REJECTED', payload: new RequestError('', { status: 422, data }) });
  refuse();
  const first = getCurrentToast(store.getState())!;
  refuse();
  expect(first.body).toBe(body);
  expect(getCurrentToast(store.getState())!.id).toBeGreaterThan(first.id);
});

test('a screen without a connection leaves a toast the time to be read, and says so after that', () => {
  const shown = () => getCurrentToast(store.getState())?.body;
  telling(store.dispatch)({ type: 'UPDATE_OBJECT_KEPT', meta: {} });
  store.dispatch(triggerToast('SCREEN_UNAVAILABLE'));
  expect(shown()).toMatch('Saved on this device');
  store.dispatch(removeToast());
  store.dispatch(triggerToast('SCREEN_UNAVAILABLE'));
  expect(shown()).toMatch('No connection');
});
