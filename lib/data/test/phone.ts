import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { authenticate, logout, restartSession } from '../authSlice.ts';
import { deleteObject, fetch, getItemById, updateObject } from '../dataSlice.ts';
import type { Id } from '../state.ts';
import { getCurrentToast } from '../toasts.ts';
import { createTestServices } from './services.ts';

/**
 * One running app, as a process of its own: it can be killed at any moment, and what it has kept lies in files that the next one finds.
 * Its pauses are a twentieth as long.
 */
const { url, folder, definition } = JSON.parse(process.argv[2]!);
const { setTimeout } = globalThis;
Object.assign(globalThis, { setTimeout: (work: () => void, ms = 0, ...args: []) => setTimeout(work, ms / 20, ...args) });
let patience: number | undefined;
const { timeout } = AbortSignal;
AbortSignal.timeout = ms => timeout(patience ?? ms);

mkdirSync(folder, { recursive: true });
const fileOf = (key: string) => join(folder, encodeURIComponent(key));
let full = false;
const storage = {
  async get(key: string) {
    try {
      return readFileSync(fileOf(key), 'utf8');
    } catch {
      return null;
    }
  },
  async set(key: string, value: string) {
    if (full) throw Error('The device is full');
    writeFileSync(`${fileOf(key)}~`, value);
    renameSync(`${fileOf(key)}~`, fileOf(key));
  },
  remove: async (key: string) => rmSync(fileOf(key), { force: true }),
  keys: async () =>
    readdirSync(folder)
      .filter(name => !name.endsWith('~'))
      .map(decodeURIComponent),
};
/** Apps on the same folder are tabs of one browser. */
async function exclusively<T>(work: () => Promise<T>): Promise<T> {
  const lock = `${folder}.lock`;
  for (;;) {
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' });
      return await work().finally(() => rmSync(lock));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
      await new Promise(resolve => setTimeout(resolve, 5));
      if (!isRunning(lock)) rmSync(lock, { force: true });
    }
  }
}
function isRunning(lock: string) {
  try {
    return process.kill(Number(readFileSync(lock, 'utf8')), 0);
  } catch {
    return false;
  }
}

const services = createTestServices(url, definition, { storage, secrets: storage, exclusively }, { disableAnalytics: true });
const { dispatch, getState, restored } = services.getStore();
const notes = { datasourceId: 'db', tableId: 'notes' };

const commands = {
  open: async () => {
    await restored;
    await dispatch(restartSession());
  },
  signIn: async (email: string) => void (await dispatch(authenticate(url, 'db', { email, password: 'secret' }))),
  signOut: async () => void dispatch(logout(['db'])),
  load: async () => void (await dispatch(fetch(url, { ...notes, bindingId: 'list' }))),
  write: (objectId: Id, text: string) => dispatch(updateObject({ ...notes, objectId, object: { text } })),
  setPassword: (password: string) => dispatch(updateObject({ datasourceId: 'db', tableId: 'people', objectId: 1, object: { password } })),
  remove: (objectId: Id) => dispatch(deleteObject({ ...notes, objectId })),
  text: async (id: Id) => getItemById(getState(), 'notes', id)?.text,
  isSignedIn: async () => 'db' in getState().auth.tokens,
  toast: async () => getCurrentToast(getState())?.body,
  waiting: async () => (await storage.keys()).filter(key => key.startsWith('CHANGE-')).length,
  losePatience: async (after: number) => void (patience = after),
  fill: async (isFull: boolean) => void (full = isFull),
};
export type Commands = typeof commands;

process.on('message', async ({ id, command, args }: any) => {
  try {
    process.send!({ id, value: await (commands as any)[command](...args) });
  } catch (error) {
    process.send!({ id, error: (error as Error).message });
  }
});
