import type { Storage } from '../platform/storage.ts';
import { getCurrentUserId, getKeptToken, getPayload } from './authSlice.ts';
import type { AppStore } from './events.ts';
import { withoutSecrets } from './secretInputs.ts';
import type { Services } from './services.ts';
import type { State } from './state.ts';

const KEY = 'root';
const VERSION = 2;
const PACE = 500;

const kept = ({ notifications, formInputs, random }: State) => ({ notifications, formInputs, random });

/** Reads the slices that outlive the app. Another tab may have left those of somebody who has signed out since. */
export async function restore({ getDatasources, device }: Services): Promise<Partial<State>> {
  try {
    const { version, userId, ...slices } = JSON.parse((await device.storage.get(KEY)) ?? '{}');
    const isMine = !userId || userId === getPayload((await getKeptToken(Object.keys(getDatasources())[0]!, device)) ?? '')?.userId;
    return version === VERSION && isMine ? slices : {};
  } catch (error) {
    console.warn('What was kept could not be read:', error);
    return {};
  }
}

export const forgetKept = (storage: Storage) => void storage.remove(KEY).catch(error => console.warn('What was typed could not be removed:', error));

/** Writes the slices that outlive the app, a moment after one of them has changed. */
export function persist({ getState, subscribe }: Pick<AppStore, 'getState' | 'subscribe'>, { getApp, getDatasources, device }: Services) {
  let written = getState();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const write = () => {
    timer = undefined;
    written = getState();
    const userId = getCurrentUserId(written, Object.keys(getDatasources())[0]!);
    const text = JSON.stringify({ version: VERSION, userId, ...kept(written), formInputs: withoutSecrets(written, getApp()) });
    device.storage.set(KEY, text).catch(error => console.warn('The device could not keep what was typed:', error));
  };
  subscribe(() => {
    const before = kept(written);
    const now = kept(getState());
    if (!timer && Object.entries(now).some(([slice, value]) => value !== before[slice as keyof typeof before])) timer = setTimeout(write, PACE);
  });
}
