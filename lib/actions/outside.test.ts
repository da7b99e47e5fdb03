import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { startServer } from '../../server/start.ts';
import { getDependencies } from '../bindings/dependencies.ts';
import { getBindingValue, getListIds } from '../bindings/evaluate.ts';
import { getPayload, unsafeGetToken } from '../data/authSlice.ts';
import { getServerTime } from '../data/clock.ts';
import { fetch } from '../data/dataSlice.ts';
import { changeValue } from '../data/formInputs.ts';
import type { Services } from '../data/services.ts';
import { startOutside } from '../data/test/outside.ts';
import { createTestServices } from '../data/test/services.ts';
import { type ActionOf, type ActionType, actionTypes } from '../definition/action.ts';
import type { AppDefinition } from '../definition/app.ts';
import { type BindingSource, dataTypes, selectorTypes, sourceTypes, type Value } from '../definition/binding.ts';
import type { ActionContext } from './context.ts';
import { executeAction } from './executeAction.ts';

/** Songs that have no ids of their own, but addresses. */
const songs = [41, 42].map(id => ({ address: `https://songs.example/songs/${id}/`, title: `Song ${id}` }));
const outside = await startOutside(({ to, body }) => {
  if (to === 'POST /v1/sign-in') return body.password === 'secret' ? { body: { key: 'of Ann' } } : { status: 403, body: {} };
  if (to.startsWith('PUT')) return { body: undefined, date: 'Wed, 01 Jan 2020 00:00:00 GMT' };
  if (to === 'GET /v1/charts') return { type: 'text/html', body: [] };
  return { body: to === 'GET /v1/songs/' ? { found: songs } : songs[1] };
});
afterAll(outside.close);

const song = { datasourceId: 'music', collectionId: 'songs' } as const;
const app: AppDefinition = {
  id: 'band',
  name: 'Band',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  associatedApps: [{ id: 'choir', name: 'Choir' }],
  externalUsers: { login: { authToken: { formattedKey: 'data.key' } }, signup: { authToken: { formattedKey: 'data.key' }, id: { formattedKey: 'data.id' } } },
  datasources: {
    db: { usersTableId: 'people', tables: { people: { fields: { email: { type: 'text' }, password: { type: 'password' } } } } },
    music: {
      type: 'api',
      baseURL: `${outside.url}/v1`,
      auth: { login: { endpoint: { collectionId: 'songs', endpointId: 'sign-in' }, tokenSource: { fieldId: 'key' } } },
      collections: {
        songs: {
          baseURL: 'songs',
          primaryKeyField: 'address',
          primaryKeyType: 'url',
          endpoints: [
            { id: 'all', type: 'list', enabled: true, collectionPath: 'found' },
            { id: 'one', type: 'detail', enabled: true },
            { id: 'sign-in', type: 'create', url: '/sign-in', method: 'POST' },
            { id: 'play', type: 'create', url: '/play/:title', method: 'PUT' },
            { id: 'charts', type: 'other', url: '/charts', method: 'get' },
          ],
        },
      },
    },
  },
};

let server: Awaited<ReturnType<typeof startServer>>;
const asked: object[] = [];
beforeAll(async () => {
  const records = { people: [{ email: 'ann@band.example', password: 'secret' }] };
  const identify = async (request: any) => {
    asked.push(request);
    return request.inputs.name === 'Ann' ? { email: 'ann@band.example', payload: { id: 'a-1', authToken: 'hers' } } : undefined;
  };
  server = await startServer({ definition: app, records, identify });
});
afterAll(() => server.close());

let services: Services;
let context: ActionContext;
const told: string[] = [];
beforeEach(() => {
  told.length = outside.calls.length = 0;
  const device = { alert: (title: string) => void told.push(title), share: async (text: string) => void told.push(text) };
  services = createTestServices(server.url, app, device, { disableAnalytics: true });
  const { dispatch, getState } = services.getStore();
  dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home', params: { 'music.songs': 42 } }] });
  context = { services, route: getState().routes[0]!, component: { id: 'home', name: 'Home', layout: { body: [], fixed: [] } }, setDirty: async () => true };
});
const run = <T extends ActionType>(actionType: T, options: ActionOf<T>['options']) => executeAction({ actions: [{ id: '1', actionType, options }] }, context);

test('an outside user service has its users confirmed by the server', async () => {
  const name: BindingSource = { type: sourceTypes.INPUT, objectId: 'name' };
  const signIn = (text: string, actionType: 'authenticateExternal' | 'signupExternal' = actionTypes.AUTHENTICATE_EXTERNAL) => {
    services.getStore().dispatch(changeValue(context.route.key, 'name', text));
    return run(actionType, { customActionId: 'ask-them', name });
  };
  expect([await signIn('Eve'), await signIn('Ann'), await signIn('Ann', actionTypes.SIGNUP_EXTERNAL)]).toEqual(['failed', 'done', 'done']);
  expect(told).toEqual(['There is no account for this sign-in.']);
  const request = { inputs: { name: 'Ann' }, customActionId: 'ask-them', appId: 'band' };
  expect(asked.slice(1)).toEqual([
    { ...request, tokenConfig: { authToken: 'data.key' } },
    { ...request, tokenConfig: { authToken: 'data.key', id: 'data.id' } },
  ]);
  expect(getPayload(unsafeGetToken('db'))).toMatchObject({ userId: 1, id: 'a-1', authToken: 'hers' });
});

test('an outside service is signed in to, and then called in the name of its user', async () => {
  const signIn = (password: string) => run(actionTypes.AUTHENTICATE_API, { datasourceId: 'music', params: { password } });
  const call = (endpointId: string) =>
    run(actionTypes.CALL_API, { datasourceId: 'music', endpoint: { collectionId: 'songs', endpointId }, params: { title: 'a/b' } });
  expect([await signIn('wrong'), await signIn('secret'), await call('play')]).toEqual(['failed', 'done', 'done']);
  expect(told).toEqual(['Invalid Credentials']);
  expect(outside.calls.at(-1)).toEqual({ to: 'PUT /v1/play/a%2Fb', body: { title: 'a/b' }, authorization: 'Bearer of Ann' });
  // Its clock may be wrong.
  expect([await call('charts'), getServerTime().getFullYear()]).toEqual(['done', new Date().getFullYear()]);
});

test('records of an outside service are listed, opened and read like any others', async () => {
  const { getState, dispatch } = services.getStore();
  const list = { type: 'binding', source: { type: sourceTypes.DATA, dataType: dataTypes.LIST, ...song } } as const;
  const given: BindingSource = { type: sourceTypes.DATA, dataType: dataTypes.OBJECT, ...song, selector: { type: selectorTypes.ROUTE_PARAM } };
  const title: BindingSource = { type: sourceTypes.FIELD, fieldId: 'title', source: given };
  const evaluation = { ...context, read: (select: any) => select(getState()) };
  const screen = { ...context.component, dataBindings: { list, title: { type: 'binding', source: title } } as const };
  for (const request of getDependencies(screen, evaluation)) await dispatch(fetch(server.url, { ...request, datasource: app.datasources.music }));
  expect(getListIds({ id: 'list', dataBinding: list }, evaluation)).toEqual(['41', '42']);
  expect(getBindingValue(title, evaluation)).toBe('Song 42');
});

test('what is shared leads others to it', async () => {
  const share = (source: Value) => run(actionTypes.SHARE, { source });
  const photo: BindingSource = { type: sourceTypes.INPUT, dataType: dataTypes.IMAGE, objectId: 'photo' };
  services.getStore().dispatch(changeValue(context.route.key, 'photo', { url: 'a.png' }));
  expect([await share('Come!'), await share(photo), await share('')]).toEqual(['done', 'done', 'skipped']);
  expect(told).toEqual(['Come!', expect.stringMatching(/^https?:.*\/uploads\/a\.png/)]);
});

test.each([
  ['stage', ['band', 'Band', 'stage']],
  [null, ['band', 'Band', null]],
  [{ appId: 'choir', screenId: 'hall' }, ['choir', 'Choir', 'hall']],
])('a push to the screen %j reaches its app', async (screenId, expected) => {
  context = { ...context, services: { ...services, getNotificationsURL: () => outside.url } };
  await run(actionTypes.PUSH_NOTIFICATION, { audience: ['1'], title: 'Ready?', body: '', screenId });
  await expect.poll(() => outside.calls.map(({ body }) => [body.appId, body.appName, body.payload.route.target])).toEqual([expected]);
});
