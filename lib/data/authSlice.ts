import type { AppDefinition, Datasource } from '../definition/app.ts';
import { decodeText } from '../definition/query.ts';
import type { Device } from '../platform/device.ts';
import type { AppEvent, PlainEvent, RequestAction, Thunk } from './events.ts';
import { type Reply, send } from './http.ts';
import type { AuthState, Id, State } from './state.ts';
import { loginUrl, loginUrlExternal } from './urlBuilder.ts';

/** The tokens by datasource. Requests read them here: in the turn in which a session begins or ends, the store doesn't have them yet. */
const tokenMap = new Map<string, string>();

/** The token of a datasource; when none is named, of the app's first one. */
export const unsafeGetToken = (datasourceId?: string, app?: AppDefinition): string | undefined =>
  tokenMap.get(datasourceId || Object.keys(app?.datasources ?? {})[0]!);

/** What a session's token tells. */
interface Payload {
  readonly userId?: Id;
  /** Of a session that an outside service opened. */
  readonly id?: string;
  readonly authToken?: string;
}

const payloads = new Map<string, Payload | undefined>();

/** Nothing for a token that can't be read. */
export function getPayload(token?: string): Payload | undefined {
  if (!token) return undefined;
  if (!payloads.has(token)) payloads.set(token, readPayload(token));
  return payloads.get(token);
}

function readPayload(token: string): Payload | undefined {
  try {
    return JSON.parse(decodeText(token.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/'))) ?? undefined;
  } catch {}
}

const getAuthToken = (state: State, datasourceId: string): string | undefined => state.auth.tokens[datasourceId];
export const getCurrentUserId = (state: State, datasourceId: string) => getPayload(getAuthToken(state, datasourceId))?.userId;

/** Nothing while the stored sessions are still being read. */
export function getAuthenticated(state: State, datasources?: { readonly [id: string]: Datasource }): boolean | undefined {
  if (!datasources || !state.auth.restartComplete) return undefined;
  return Object.keys(datasources).some(id => getPayload(getAuthToken(state, id)));
}

/** The first screen for someone who is signed in, and for someone who isn't. */
export const getInitialComponentId = (app: AppDefinition, authenticated: boolean) => (!authenticated && app.authComponentId) || app.launchComponentId;

const isOfSameUser = (token: string, other: string) => getPayload(token)?.userId === getPayload(other)?.userId;

type Credentials = { readonly [field: string]: unknown };
interface Session {
  readonly datasourceId: string;
  readonly response: Reply<{ readonly token: string; readonly temporary?: boolean }>;
}
const signIn = (datasourceId: string, url: string, data: Credentials): RequestAction<Session> => ({
  type: 'AUTHENTICATE',
  payload: async () => ({ datasourceId, response: await send(url, { method: 'POST', data }) }),
});

export const authenticate = (baseURL: string, datasourceId: string, credentials: Credentials) =>
  signIn(datasourceId, loginUrl(baseURL, datasourceId), credentials);
export const authenticateExternal = (baseURL: string, datasourceId: string, body: Credentials) =>
  signIn(datasourceId, loginUrlExternal(baseURL, datasourceId), body);
/** For a sign-in call that somebody else has made. */
export const authenticateOAuth = (datasourceId: string, response: Session['response']): RequestAction<Session> => ({
  type: 'AUTHENTICATE',
  payload: async () => ({ datasourceId, response }),
});

export const setAuthToken = (datasourceId: string, token: string): AppEvent => ({ type: 'Set_AUTH_TOKEN', datasourceId, token });
export const logout = (datasourceIds: readonly string[]): AppEvent => ({ type: 'LOGOUT', datasourceIds });
export const setTemporaryLoginStatus = (value: unknown): AppEvent => ({ type: 'SET_TEMPORARY_LOGIN_STATUS', value });

/** Brings back the sessions that the device has kept. */
export const restartSession =
  (): Thunk<Promise<void>> =>
  async (dispatch, _, { services }) => {
    for (const datasourceId of Object.keys(services.getDatasources())) {
      services.device.heedOtherTabs(keyOf(datasourceId), token => {
        const own = tokenMap.get(datasourceId);
        if (!own || token === ENDED) return true;
        // Whoever signs out and hands the device on, or signs in as somebody else, has not thought of the other tabs.
        if (token === null || !isOfSameUser(token, own)) return false;
        // The newest session serves all tabs: a new password ends the others.
        dispatch({ type: 'LOAD_SUCCESS', datasourceId, token });
        return true;
      });
      const token = await getKeptToken(datasourceId, services.device);
      if (!token) continue;
      dispatch({ type: 'LOAD_SUCCESS', datasourceId, token });
      if (await services.device.secrets.get(temporaryKeyOf(datasourceId)).catch(() => undefined)) dispatch(setTemporaryLoginStatus(true));
    }
    dispatch({ type: 'LOAD_COMPLETE' });
  };

function keyOf(datasourceId: string) {
  if (!datasourceId) throw Error('datasourceId cannot be blank');
  return `SESSION_TOKEN-${datasourceId}`;
}

/** In place of a token that the server has ended. Without any, the other tabs would take it for a sign-out, and what is being written there would go. */
const ENDED = '';

/** Of whichever tab signed in last. */
export const getKeptToken = (datasourceId: string, { secrets }: Device) => secrets.get(keyOf(datasourceId)).catch(() => undefined);

/** Kept until the user has set a password of their own: no restart gets around that. */
const temporaryKeyOf = (datasourceId: string) => `TEMPORARY_LOGIN-${datasourceId}`;
export const forgetTemporaryLogin = (datasourceId: string, { secrets }: Device) => void secrets.remove(temporaryKeyOf(datasourceId)).catch(() => {});

/** The sessions that an event begins. */
function tokensIn(event: PlainEvent): { readonly [datasourceId: string]: string } {
  switch (event.type) {
    case 'LOAD_SUCCESS':
    case 'Set_AUTH_TOKEN':
      return { [event.datasourceId]: event.token };
    case 'AUTHENTICATE_FULFILLED':
      return { [event.payload.datasourceId]: event.payload.response.data.token };
    default:
      return {};
  }
}

/** Somebody signs in while another user's session still runs: that session has to end first, so that nothing of the other user stays. */
export function getMissingLogout({ tokens }: AuthState, event: PlainEvent, datasourceIds: readonly string[]) {
  const next = tokensIn(event);
  const isOther = Object.entries(next).some(([id, token]) => token && tokens[id] && !isOfSameUser(token, tokens[id]));
  // The new token takes the place of the old one by itself.
  return isOther ? logout(datasourceIds.filter(id => !(id in next))) : undefined;
}

/** Keeps the tokens where requests and the next start find them. */
export function keepTokens(event: PlainEvent, device: Device) {
  for (const [datasourceId, token] of Object.entries(tokensIn(event))) {
    if (token) tokenMap.set(datasourceId, token);
    else forgetToken(datasourceId, device);
    // A session that can't be kept still holds until the app ends.
    if (token && event.type !== 'LOAD_SUCCESS') device.secrets.set(keyOf(datasourceId), token).catch(() => {});
    if (event.type !== 'AUTHENTICATE_FULFILLED') continue;
    if (event.payload.response.data.temporary) device.secrets.set(temporaryKeyOf(datasourceId), 'true').catch(() => {});
    else forgetTemporaryLogin(datasourceId, device);
  }
}

export function forgetToken(datasourceId: string, device: Device) {
  const key = keyOf(datasourceId);
  // What the device keeps may be the session of another tab. The login screen signs out, also where nobody is signed in.
  if (!tokenMap.delete(datasourceId)) return;
  device.secrets.remove(key).catch(() => {});
  forgetTemporaryLogin(datasourceId, device);
}

/** The server has ended the session. One that another tab has begun since stays: a tab that slept hasn't heard of it. */
export async function forgetDeadToken(datasourceId: string, device: Device) {
  const token = tokenMap.get(datasourceId);
  tokenMap.delete(datasourceId);
  if (token !== (await getKeptToken(datasourceId, device))) return;
  device.secrets.set(keyOf(datasourceId), ENDED).catch(() => {});
  forgetTemporaryLogin(datasourceId, device);
}

const initial: AuthState = { tokens: {}, restartComplete: false, userUsedTemporaryLogin: false };

export function auth(state = initial, event: PlainEvent): AuthState {
  switch (event.type) {
    case 'LOAD_SUCCESS':
    case 'Set_AUTH_TOKEN':
      return { ...state, tokens: { ...state.tokens, ...tokensIn(event) } };
    case 'AUTHENTICATE_FULFILLED': {
      const { temporary } = event.payload.response.data;
      return { ...state, tokens: { ...state.tokens, ...tokensIn(event) }, userUsedTemporaryLogin: Boolean(temporary) };
    }
    case 'LOAD_COMPLETE':
      return { ...state, restartComplete: true };
    case 'LOGOUT':
      return { ...initial, restartComplete: true };
    case 'SET_TEMPORARY_LOGIN_STATUS':
      return { ...state, userUsedTemporaryLogin: Boolean(event.value) };
    default:
      return state;
  }
}
