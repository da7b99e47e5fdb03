import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startServer } from '../../server/start.ts';
import { ask } from '../../server/testClient.ts';
import { request } from '../data/apiRequest.ts';
import { logout, setAuthToken } from '../data/authSlice.ts';
import { deleteObject, getCollection, updateObject } from '../data/dataSlice.ts';
import { changeValue } from '../data/formInputs.ts';
import type { Route } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { connectThrough, type Line } from '../data/test/faults.ts';
import { createTestServices } from '../data/test/services.ts';
import { getCurrentToast, removeToast } from '../data/toasts.ts';
import type { AppDefinition } from '../definition/app.ts';
import type { Binding, BindingSource } from '../definition/binding.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { ScreenController } from './controller.ts';

const notes: BindingSource = { type: 'data', dataType: 'list', datasourceId: 'db', tableId: 'notes', sort: { fieldId: 'text' } };
const list = (id: string, source: object = {}, options: Binding['options'] = {}): Binding => ({
  id,
  type: 'binding',
  bindingType: 'list',
  source: { ...notes, ...source },
  options,
});
const greet = {
  greet: { type: 'action', actions: [{ id: 'greet', actionType: 'createObject', options: { datasourceId: 'db', tableId: 'visits', fields: [] } }] },
} as const;
const screen = (id: string, ...bindings: Binding[]): ScreenDefinition => ({
  id,
  name: id,
  layout: { body: [], fixed: [] },
  dataBindings: Object.fromEntries(bindings.map(binding => [binding.id!, binding])),
});
const searched = { type: 'input', dataType: 'text', objectId: 'search' } as const;
const found = { options: { filter: [[{ fieldId: 'text', comparator: 'contains', comparison: searched }]] } };
const named = (options?: Binding['options']): Binding => ({
  id: 'one',
  type: 'binding',
  source: { ...notes, dataType: 'object', selector: { type: 'ROUTE_PARAM_SELECTOR' } },
  options,
});
const screens = {
  paged: screen('paged', list('all', {}, { paginate: true, listenForChanges: true })),
  searched: screen('searched', list('found', found)),
  searchedPages: screen('searchedPages', list('found', found, { paginate: true })),
  past: screen('past', list('past', { options: { filter: [[{ fieldId: 'created_at', comparator: '<', comparison: { type: 'dateTime' } }]] } })),
  visited: { ...screen('visited', list('all')), onVisit: { actionId: 'greet' }, componentActions: greet },
  own: {
    ...screen('own', { id: 'me', type: 'binding', source: { ...notes, dataType: 'object', selector: { type: 'CURRENT_USER_SELECTOR' } } }),
    onVisit: { actionId: 'greet' },
    componentActions: greet,
  },
  named: screen('named', named()),
  followed: screen('followed', named({ listenForChanges: true })),
  outside: screen('outside', list('notes outside', { datasourceId: 'out', tableId: undefined, collectionId: 'notes' }, { paginate: true })),
  other: screen('other'),
};
const app = {
  id: 'test',
  name: 'Test',
  launchComponentId: 'other',
  components: screens,
  libraryComponentManifests: {},
  datasources: { db: { tables: { notes: { fields: { text: { type: 'text' } } }, visits: { fields: {} } } } },
} as const satisfies AppDefinition;

let server: Awaited<ReturnType<typeof startServer>>;
let line: Line;
let services: Services;
let open: ScreenController[];

beforeAll(async () => {
  const text = (i: number) => `Note ${String(i).padStart(2, '0')}`;
  server = await startServer({ definition: app, records: { notes: Array.from({ length: 45 }, (_, i) => ({ text: text(i) })) } });
});
afterAll(() => server.close());
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  line = await connectThrough(server.url);
  const endpoints = [{ id: 'all', type: 'list', enabled: true, url: '/databases/db/tables/notes' }];
  const out = { type: 'api', baseURL: line.url, collections: { notes: { baseURL: 'notes', endpoints } } } as const;
  services = createTestServices(line.url, { ...app, datasources: { ...app.datasources, out } }, {}, { disableAnalytics: true });
  open = [];
  go('other');
});
afterEach(() => {
  for (const controller of open) controller.close();
  line.close();
  vi.useRealTimers();
});

const dispatch = (event: any) => services.getStore().dispatch(event);
const top = (): Route => services.getStore().getState().routes[0]!;
const go = (target: string, params = {}) => dispatch({ type: 'NAVIGATE', route: { target, params } });
function back() {
  const from = top();
  dispatch({ type: 'BACK', from });
  dispatch({ type: 'GONE', key: from.key });
}

function mount(route = top()) {
  const controller = new ScreenController(screens[route.target as keyof typeof screens], route, services);
  open.push(controller);
  controller.open();
  return controller;
}
const start = (target: string) => {
  go(target);
  return mount();
};
const rows = (bindingId: string) => getCollection(services.getStore().getState(), bindingId, {})?.map(({ text }) => text);
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 10_000, interval: 5 });
const calls = (method: string) => line.arrived.filter(call => call.startsWith(method)).length;
/** Long enough for anything that shouldn't come. */
const quiet = () => new Promise(resolve => setTimeout(resolve, 100));
const ready = (controller: ScreenController, round = 1) => soon(() => expect(controller.paging.getRound()).toBeGreaterThanOrEqual(round));

test('pages follow one another to the end, and a refresh keeps the length', async () => {
  const { paging, setDirty } = start('paged');
  expect(paging.get('all')).toEqual({ loading: true, failed: false, ended: false });
  await soon(() => expect(paging.get('all').loading).toBe(false));
  for (const [length, ended] of [
    [40, false],
    [45, true],
  ] as const) {
    paging.loadMore();
    paging.loadMore();
    await soon(() => expect([rows('all')?.length, paging.get('all')]).toEqual([length, { loading: false, failed: false, ended }]));
  }
  paging.loadMore();
  setDirty();
  await soon(() => expect(paging.getRound()).toBe(2));
  expect(calls('GET')).toBe(4);
  expect(rows('all')?.length).toBe(45);
});

test('what comes along with a list waits for it the first time, and not whenever it is asked for again', async () => {
  const { paging, setDirty } = start('paged');
  const isLoading = () => paging.get('of each row').loading;
  expect(isLoading()).toBe(true);
  await soon(() => expect(isLoading()).toBe(false));
  const answered = setDirty();
  expect(isLoading()).toBe(false);
  await answered;
});

test('the page after a deletion leaves no row out', async () => {
  const { data } = await ask(`${server.url}/databases/db/tables/notes`, { text: 'A first note' });
  const controller = start('paged');
  await ready(controller);
  await dispatch(deleteObject({ datasourceId: 'db', tableId: 'notes', objectId: data.id }));
  controller.paging.loadMore();
  await soon(() => expect(rows('all')).toEqual(Array.from({ length: 40 }, (_, i) => `Note ${String(i).padStart(2, '0')}`)));
});

test('a late page of an earlier search changes nothing about what has been found since', async () => {
  const controller = start('searchedPages');
  await ready(controller);
  const send = globalThis.fetch;
  const write = () => request('db', `${line.url}/databases/db/tables/notes/3`, 'PUT', { text: 'Note 02' });
  const slow = vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...call) => {
    const page = await send(...call);
    dispatch(changeValue(top().key, 'search', '44'));
    await write();
    return page;
  });
  controller.paging.loadMore();
  await soon(() => expect(rows('found')).toEqual(['Note 44']));
  await quiet();
  expect(rows('found')).toEqual(['Note 44']);
  slow.mockRestore();
});

test('a search that was cleared while the last page was on its way leaves no row out of reach', async () => {
  const { paging } = start('searchedPages');
  const more = async (length: number) => {
    paging.loadMore();
    await soon(() => expect(rows('found')?.length).toBe(length));
  };
  const search = async (text: string, length: number) => {
    dispatch(changeValue(top().key, 'search', text));
    await soon(() => expect(rows('found')?.length).toBe(length));
  };
  await more(20);
  await more(40);
  const send = globalThis.fetch;
  const slow = vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...call) => {
    const page = await send(...call);
    await search('44', 1);
    await search('', 20);
    return page;
  });
  await more(20);
  await quiet();
  await more(40);
  await more(45);
  slow.mockRestore();
});

test.each(['before', 'after'])('a tap while a page is on its way takes no row from the list, if the page comes %s the answer', async order => {
  const controller = start('paged');
  await ready(controller);
  controller.paging.loadMore();
  await soon(() => expect(rows('all')?.length).toBe(40));
  const send = globalThis.fetch;
  const notes = `${line.url}/databases/db/tables/notes`;
  let id: unknown;
  const slow = vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...call) => {
    const page = await send(...call);
    id = (await request('db', notes, 'POST', { text: 'A first note' })).data.id;
    const answered = controller.setDirty();
    if (order === 'after') await answered;
    return page;
  });
  controller.paging.loadMore();
  await soon(() => expect(rows('all')?.length).toBe(46));
  await quiet();
  expect(rows('all')?.length).toBe(46);
  slow.mockRestore();
  await request('db', `${notes}/${id}`, 'DELETE');
});

test('taps while a list is on its way ask for it once more, and not once each', async () => {
  const controller = start('searched');
  await ready(controller);
  const send = globalThis.fetch;
  const { promise: arrived, resolve: arrive } = Promise.withResolvers<void>();
  const slow = vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...call) => {
    const reply = await send(...call);
    await arrived;
    return reply;
  });
  for (let taps = 4; taps; taps--) {
    void controller.setDirty();
    await quiet();
  }
  arrive();
  await ready(controller, 2);
  expect(calls('GET')).toBe(3);
  slow.mockRestore();
});

test('an outside service is asked for the whole list, and not again for each page', async () => {
  const { paging } = start('outside');
  await soon(() => expect(rows('notes outside')?.length).toBe(45));
  await soon(() => expect(paging.get('notes outside')).toEqual({ loading: false, failed: false, ended: true }));
});

test('a list that listens is asked for again while its screen is on top, and only then', async () => {
  const controller = start('paged');
  await ready(controller);
  const pollsAreAsked = async (times: number) => {
    const before = calls('GET');
    vi.advanceTimersByTime(20_000);
    if (times) await soon(() => expect(calls('GET') - before).toBe(times));
    await quiet();
    expect(calls('GET') - before).toBe(times);
  };
  await pollsAreAsked(2);
  go('other');
  await pollsAreAsked(0);
  back();
  await ready(controller, 2);
  await pollsAreAsked(2);
  controller.close();
  await pollsAreAsked(0);
  // After a way back the next screen is made ready beneath the one that shows.
  const beneath = top();
  go('other');
  await ready(mount(beneath));
  await pollsAreAsked(0);
});

test('a screen on which the phone has slept asks for everything again', async () => {
  await ready(start('searched'));
  vi.advanceTimersByTime(10_000);
  await quiet();
  expect(calls('GET')).toBe(1);
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  vi.advanceTimersByTime(10_000);
  clock.mockRestore();
  await soon(() => expect(calls('GET')).toBe(2));
});

test('a change that has waited on the device, and no tap tells of, asks for everything again once it was sent', async () => {
  const controller = start('searched');
  await ready(controller);
  await dispatch(updateObject({ datasourceId: 'db', tableId: 'notes', objectId: 3, object: { text: 'Note 02' } }));
  for (let times = 3; times; times--) {
    vi.advanceTimersByTime(10_000);
    // Tables hear of it by the round.
    await soon(() => expect([calls('GET'), controller.paging.getRound()]).toEqual([2, 2]));
    await quiet();
  }
});

test('what is typed asks for the list that it filters, and for nothing else', async () => {
  const controller = start('searched');
  await ready(controller);
  const type = (id: string, text: string) => dispatch(changeValue(top().key, id, text));
  type('elsewhere', 'x');
  await quiet();
  expect(calls('GET')).toBe(1);
  type('search', '4');
  type('search', '44');
  await soon(() => expect(rows('found')).toEqual(['Note 44']));
  await quiet();
  expect([calls('GET'), controller.paging.getRound()]).toEqual([2, 1]);
});

test('every arrival at the top runs the on-visit action once', async () => {
  go('visited');
  const route = top();
  go('other');
  const controller = mount(route);
  await ready(controller);
  await quiet();
  expect(calls('POST')).toBe(0);
  back();
  await ready(controller, 2);
  controller.setDirty();
  await ready(controller, 3);
  await soon(() => expect(calls('POST')).toBe(1));
  go('other');
  back();
  go('other'); // Gone again before the screen was set up.
  await ready(controller, 4);
  await quiet();
  expect(calls('POST')).toBe(1);
  back();
  await soon(() => expect(calls('POST')).toBe(2));
  await quiet();
});

test('whoever signs out of a screen that still waits for its records is not held up by its on-visit action', async () => {
  dispatch(setAuthToken('db', `.${btoa('{"userId":1}')}.`));
  line.fault = call => (call.startsWith('GET') ? 'silent' : undefined);
  const controller = start('own');
  dispatch(logout(['db']));
  await ready(controller);
  await quiet();
  expect(calls('POST')).toBe(0);
});

test('a set-up without an answer is completed once there is one, and rows that are held stay', async () => {
  line.fault = () => 'unreachable';
  const controller = start('visited');
  await soon(() => expect(controller.paging.get('all')).toMatchObject({ loading: false, failed: true }));
  await quiet();
  expect([controller.loaded, rows('all')]).toEqual([false, undefined]);
  line.fault = () => undefined;
  controller.paging.retry();
  await soon(() => expect([controller.loaded, rows('all')?.length, calls('POST')]).toEqual([true, 45, 1]));
  line.fault = () => 500;
  controller.setDirty();
  await soon(() => expect(controller.paging.get('all').failed).toBe(true));
  expect(rows('all')?.length).toBe(45);
  line.fault = () => undefined;
  // Long before the next poll.
  await soon(() => expect(controller.paging.get('all').failed).toBe(false));
});

test('rows that are all there are not called missing when only a later request for them fails', async () => {
  let asked = 0;
  line.fault = () => (asked++ ? 'unreachable' : undefined);
  const { paging, setDirty } = start('searched');
  await soon(() => expect(asked).toBe(1));
  setDirty();
  await soon(() => expect([rows('found')?.length, paging.get('found')]).toEqual([45, { loading: false, failed: true, ended: true }]));
});

test('a screen that opens again without a connection still has its rows, but not those of another search', async () => {
  const type = (text: string) => dispatch(changeValue(top().key, 'search', text));
  await ready(start('searched'));
  back();
  line.fault = () => 'unreachable';
  const { paging } = start('searched');
  await soon(() => expect(paging.get('found')).toEqual({ loading: false, failed: true, ended: true }));
  type('44');
  await soon(() => expect(paging.get('found')).toEqual({ loading: false, failed: true, ended: false }));
});

test('nor are they called missing because time has passed, unless another day has begun', async () => {
  await ready(start('past'));
  back();
  line.fault = () => 'unreachable';
  for (const [hours, ended] of [
    [0, true],
    [24, false],
  ] as const) {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: Date.now() + 1 + hours * 3_600_000 });
    const { paging } = start('past');
    await soon(() => expect(paging.get('past')).toEqual({ loading: false, failed: true, ended }));
    back();
  }
});

test('a phone whose clock is behind gets the newest rows, too', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: Date.now() - 600_000 });
  // The reply to an on-visit action tells the time. Once it has come, that screen asks again.
  start('visited');
  await soon(() => expect(calls('GET')).toBe(2));
  back();
  await ready(start('past'));
  expect(rows('past')?.length).toBe(45);
});

test('a screen says when nobody answers, but not for one lost reply', async () => {
  let lost = 1;
  line.fault = () => (lost-- > 0 ? 'reply lost' : undefined);
  go('named', { 'db.notes': 1 });
  await ready(mount());
  expect(getCurrentToast(services.getStore().getState())).toBeUndefined();
  line.fault = () => 'unreachable';
  go('named', { 'db.notes': 2 });
  const controller = mount();
  await soon(() => expect(getCurrentToast(services.getStore().getState())?.body).toMatch('No connection'));
  expect(controller.loaded).toBe(false);
  line.fault = () => undefined;
  await soon(() => expect(controller.loaded).toBe(true));
  dispatch(removeToast());
  line.fault = () => 'unreachable';
  void controller.setDirty();
  await soon(() => expect(getCurrentToast(services.getStore().getState())?.body).toMatch('No connection'));
});

test('a list that is not for its user is an answer, too', async () => {
  let asked = 0;
  line.fault = call => (call.startsWith('GET') && ++asked ? 403 : undefined);
  const controller = start('visited');
  await soon(() => expect([controller.loaded, controller.paging.get('all').failed, calls('POST')]).toEqual([true, true, 1]));
  await quiet();
  // Once more after the on-visit action.
  expect(asked).toBe(2);
  expect(getCurrentToast(services.getStore().getState())).toBeUndefined();
});

test.each([
  ['gone', 999, undefined],
  ['barred', 1, 403],
] as const)('a record that is %s is an answer: nothing is asked again, and the screen says so', async (refusal, id, fault) => {
  let asked = 0;
  line.fault = () => {
    asked++;
    return fault;
  };
  go('named', { 'db.notes': id });
  const controller = mount();
  await soon(() => expect([controller.loaded, controller.refusal]).toEqual([true, refusal]));
  controller.paging.loadMore();
  await quiet();
  expect(asked).toBe(1);
});

test('a screen that listens says so as soon as somebody else has deleted its record', async () => {
  const url = `${server.url}/databases/db/tables/notes`;
  const { data } = await ask(url, { text: 'A note' });
  go('followed', { 'db.notes': data.id });
  const controller = mount();
  await ready(controller);
  await ask(`${url}/${data.id}`, undefined, { method: 'DELETE' });
  vi.advanceTimersByTime(10_000);
  await soon(() => expect(controller.refusal).toBe('gone'));
});

test('a screen that deletes its record and opens another says nothing of that, until the user comes back to it', async () => {
  go('named', { 'db.notes': 45 });
  const controller = mount();
  await ready(controller);
  const said = new Set();
  const end = controller.subscribe(() => said.add(controller.refusal));
  controller.setDirty();
  await dispatch(deleteObject({ datasourceId: 'db', tableId: 'notes', objectId: 45 }));
  go('other');
  await quiet();
  expect([...said]).toEqual([undefined]);
  end();
  back();
  expect(controller.refusal).toBe('gone');
  await ready(controller, 3);
  expect(controller.refusal).toBe('gone');
});

test('after an action it is told when the records are there, or that they can not be had', async () => {
  const controller = start('paged');
  await ready(controller);
  const told = controller.setDirty();
  expect([await told, calls('GET')]).toEqual([true, 2]);
  line.fault = () => 'unreachable';
  expect(await controller.setDirty()).toBe(false);
  const unheard = controller.setDirty();
  controller.close();
  expect(await unheard).toBe(true);
});

test('a screen that was reached before a tap on another one was answered asks again, and after other taps does not', async () => {
  const left = start('visited');
  await soon(() => expect(calls('POST')).toBe(1));
  await quiet();
  back();
  const controller = start('paged');
  await ready(controller);
  left.setDirty();
  await quiet();
  expect(controller.paging.getRound()).toBe(1);
  await dispatch(deleteObject({ datasourceId: 'db', tableId: 'notes', objectId: 1 }));
  left.setDirty();
  await ready(controller, 2);
  expect(rows('all')).not.toContain('Note 00');
});

test('a notification that leads to the open screen fetches its records again, as if the user had just come', async () => {
  const controller = start('visited');
  await soon(() => expect(calls('POST')).toBe(1));
  dispatch({ type: 'OPEN_NOTIFICATION', route: { target: 'visited' } });
  await ready(controller, 2);
  await soon(() => expect([calls('GET'), calls('POST')]).toEqual([4, 2]));
});
