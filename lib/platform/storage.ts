import AsyncStorage from '@react-native-async-storage/async-storage';

/** What the app keeps on the device. Nothing secret: it lies there in the clear. */
export interface Storage {
  readonly get: (key: string) => Promise<string | null>;
  /** Fails when the device is full. */
  readonly set: (key: string, value: string) => Promise<void>;
  readonly remove: (key: string) => Promise<void>;
  readonly keys: () => Promise<readonly string[]>;
}

export const storage: Storage = {
  get: key => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: key => AsyncStorage.removeItem(key),
  keys: () => AsyncStorage.getAllKeys(),
};
