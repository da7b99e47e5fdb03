import type { Outcome } from '../definition/outcome.ts';
import { request } from './apiRequest.ts';
import { getCurrentUserId } from './authSlice.ts';
import { fetchItem } from './dataSlice.ts';
import type { AppStore } from './events.ts';
import { isExternalCollection } from './externalCollections.ts';
import { isSilence, PATIENCE, type Reply, type RequestError, statusOf } from './http.ts';
import type { Services } from './services.ts';
import { FIRST_PAUSE } from './silence.ts';
import type { Change } from './state.ts';
import { buildURL, type URLOptions } from './urlBuilder.ts';

type Write = Pick<Change, 'datasourceId' | 'tableId' | 'objectId' | 'object'> & Pick<URLOptions, 'auth' | 'endpoints'>;

export interface OfflineQueue {
  /** "kept": nobody answered, and the change will be sent later. It fails when the server refuses the change. */
  readonly push: (kind: Change['kind'], write: Write) => Promise<Outcome>;
  /**
   * For requests that build on the changes so far: lasts until those have been sent, or can't be for now, and no longer than any other
   * request. Tells whether none waits any more.
   */
  readonly caughtUp: () => Promise<boolean>;
  /** Somebody has answered a request. The first answer after a silence sends what waits. */
  readonly heard: () => void;
}

interface Entry {
  readonly change: Change;
  /** Whether the device could store the change. */
  readonly stored: Promise<boolean>;
  /** Whoever made the change has been told that it waits on the device. */
  kept?: boolean;
  readonly settle?: (outcome: Outcome) => void;
  readonly fail?: (error: unknown) => void;
}

const PREFIX = 'CHANGE-';
const LONGEST_PAUSE = 60_000;

const recordOf = ({ datasourceId, tableId, objectId }: Change) => `${datasourceId}.${tableId}.${objectId}`;

/** Changes of records go to the server one after the other. Each lies on the device until it has been answered. */
export function createOfflineQueue({ dispatch, getState, subscribe }: Omit<AppStore, 'restored'>, services: Services): OfflineQueue {
  const { storage, exclusively, onConnected } = services.device;
  let entries: Entry[] = [];
  /** The attempt under way to send everything. */
  let pass: Promise<void> | undefined;
  /** Nobody answered the last request. */
  let silent = false;
  let pause = FIRST_PAUSE;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let latest = 0;

  const isMine = ({ datasourceId, userId }: Change) => getCurrentUserId(getState(), datasourceId) === userId;
  const tell = (what: 'PENDING' | 'FULFILLED' | 'REJECTED' | 'SENT' | 'KEPT', change: Change, payload?: unknown) =>
    dispatch({ type: `${change.kind === 'update' ? 'UPDATE' : 'DELETE'}_OBJECT_${what}`, meta: change, payload });

  async function push(kind: Change['kind'], { auth, endpoints, ...what }: Write): Promise<Outcome> {
    latest = Math.max(Date.now(), latest + 1);
    const updatedAt = new Date(latest).toISOString();
    const id = `${updatedAt}-${Math.random().toString(36).slice(2)}`;
    const change: Change = { ...what, id, kind, updatedAt, userId: getCurrentUserId(getState(), what.datasourceId) };
    if (requiresValidation(change, services)) {
      await dispatch({
        type: kind === 'update' ? 'UPDATE_OBJECT' : 'DELETE_OBJECT',
        payload: () => write(change, services, { auth, endpoints }),
        meta: { ...change, requiresValidation: true },
      });
      return 'done';
    }
    tell('PENDING', change);
    const stored = storage.set(PREFIX + id, JSON.stringify(change)).then(
      () => true,
      () => false,
    );
    return new Promise((settle, fail) => {
      const entry = { change, stored, settle, fail };
      entries.push(entry);
      if (silent) void stored.then(isStored => (isStored ? keep(entry) : undefined));
      wake();
    });
  }

  /** Nobody answers. A change that the device couldn't take either has failed. */
  async function keep(entry: Entry) {
    if (entry.kept) return;
    const stored = await entry.stored;
    if (entry.kept || !entries.includes(entry)) return;
    if (!stored) return refuse(entry, Error('Neither the server nor the device took the change.'));
    entry.kept = true;
    tell('KEPT', entry.change);
    entry.settle?.('kept');
  }

  function forget(entry: Entry) {
    entries = entries.filter(other => other !== entry);
    void entry.stored.then(() => storage.remove(PREFIX + entry.change.id)).catch(() => {});
  }

  function refuse(entry: Entry, error: unknown) {
    forget(entry);
    tell('REJECTED', entry.change, error);
    entry.fail?.(error);
  }

  /** For when the server may answer again: the pauses start over. */
  function wake() {
    pause = FIRST_PAUSE;
    void run();
  }

  function run(): Promise<void> {
    clearTimeout(timer);
    pass ??= exclusively(sendAll)
      .catch(error => console.error('The changes could not be sent:', error))
      .finally(() => {
        pass = undefined;
        if (!entries.length) return;
        timer = setTimeout(run, pause);
        pause = Math.min(2 * pause, LONGEST_PAUSE);
      });
    return pass;
  }

  /** A change that the server can't take now holds up the later changes of the same record, and no others. */
  async function sendAll() {
    const stuck = new Set<string>();
    const isStuck = ({ change }: Entry) => stuck.has(recordOf(change));
    for (let entry: Entry | undefined; (entry = entries.find(one => !isStuck(one))); ) {
      const { change } = entry;
      try {
        // Another tab may have sent it meanwhile, and the session may have ended while the device was asked.
        const isWaiting = !entry.kept || (await storage.get(PREFIX + change.id).catch(() => '')) !== null;
        if (!entries.includes(entry)) continue;
        const reply = isWaiting ? await write(change, services) : undefined;
        silent = false;
        forget(entry);
        if (reply) tell('FULFILLED', change, reply);
        else await refresh(change).finally(() => tell('SENT', change));
        entry.settle?.('done');
      } catch (error) {
        if (!entries.includes(entry)) continue;
        if (statusOf(error) === 401) return;
        if (isSilence(error)) {
          stuck.add(recordOf(change));
          await Promise.all(entries.map(keep));
          silent = entries.every(isStuck) || !(await isAnswering(change));
          if (silent) return;
        } else if (entry.kept && statusOf(error)! >= 500) stuck.add(recordOf(change));
        else {
          refuse(entry, error);
          void refresh(change).catch(() => {});
        }
      }
    }
    await Promise.all(entries.filter(isStuck).map(keep));
  }

  /** Whether the server answers other requests, so that the silence is about this change alone. */
  const isAnswering = (change: Change) =>
    refresh(change).then(
      () => true,
      error => !isSilence(error),
    );

  async function caughtUp() {
    if (!entries.length) return true;
    const earlier = [...entries];
    // The attempt under way may have been about to end when the latest changes came.
    const isMissed = (entry: Entry) => !entry.kept && entries.includes(entry);
    const sent = run().then(() => (earlier.some(isMissed) ? run() : undefined));
    let patience: ReturnType<typeof setTimeout>;
    await Promise.race([sent, new Promise(resolve => (patience = setTimeout(resolve, PATIENCE)))]);
    clearTimeout(patience!);
    return !entries.length;
  }

  function heard() {
    if (!silent) return;
    silent = false;
    if (entries.length) void run();
  }

  const refresh = ({ datasourceId, tableId, objectId }: Change) => dispatch(fetchItem(services.getBaseURL(), { datasourceId, tableId, id: objectId }));

  /** Takes up what an earlier session of this user left on the device. */
  async function load() {
    const strange = entries.filter(({ change }) => !isMine(change));
    entries = entries.filter(({ change }) => isMine(change));
    for (const { fail } of strange) fail?.(Error('The session has ended.'));
    for (const { change } of entries) tell('PENDING', change);
    const keys = (await storage.keys()).filter(key => key.startsWith(PREFIX)).sort();
    for (const key of keys) {
      const text = await storage.get(key);
      const change: Change | undefined = text && JSON.parse(text);
      if (!change || !isMine(change) || entries.some(known => known.change.id === change.id)) continue;
      latest = Math.max(latest, Date.parse(change.updatedAt));
      entries.push({ change, stored: Promise.resolve(true), kept: true });
      tell('PENDING', change);
    }
    entries.sort((a, b) => (a.change.id < b.change.id ? -1 : 1));
    if (entries.length) wake();
  }

  const takeUp = () => void load().catch(error => console.error('The changes that were kept could not be read:', error));
  let { tokens } = getState().auth;
  subscribe(() => {
    if (tokens === getState().auth.tokens) return;
    tokens = getState().auth.tokens;
    takeUp();
  });
  onConnected(() => entries.length && wake());
  takeUp();
  return { push, caughtUp, heard };
}

async function write(
  { kind, datasourceId, tableId, objectId, object, id }: Change,
  { getBaseURL }: Services,
  settings?: Pick<URLOptions, 'auth' | 'endpoints'>,
): Promise<Reply> {
  const url = buildURL(getBaseURL(), { datasourceId, tableId, id: objectId, ...settings });
  const once = { headers: { 'Idempotency-Key': id } };
  if (kind === 'update') return request(datasourceId, url, 'PUT', object, once);
  try {
    return await request(datasourceId, url, 'DELETE', undefined, once);
  } catch (error) {
    if (statusOf(error) === 404) return (error as RequestError).response!;
    throw error;
  }
}

/** What can't be shown or kept before the server has agreed: a new password, the end of one's own account, the settings of an outside service. */
function requiresValidation({ kind, datasourceId, tableId, objectId, object = {}, userId }: Change, { getDatasources }: Services): boolean {
  const datasource = getDatasources()[datasourceId];
  const fields = datasource?.tables?.[tableId]?.fields;
  return (
    isExternalCollection({ datasource, tableId }) ||
    Object.keys(object).some(id => fields?.[id]?.type === 'password') ||
    (kind === 'delete' && tableId === datasource?.usersTableId && String(objectId) === String(userId))
  );
}
