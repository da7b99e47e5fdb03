import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { Storage } from './storage.ts';

/** The phone's secure store, for session tokens. It can't tell what lies in it. */
export const secrets: Omit<Storage, 'keys'> = {
  get: key => getItemAsync(key),
  set: (key, value) => setItemAsync(key, value),
  remove: key => deleteItemAsync(key),
};
