import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

/** While the window is dragged to another size, what depends on it is drawn only so often. */
const PAUSE = 200;

let size = Dimensions.get('window');
let pausing = false;
const listeners = new Set<() => void>();

Dimensions.addEventListener('change', () => {
  if (pausing) return;
  pausing = true;
  setTimeout(() => {
    pausing = false;
    size = Dimensions.get('window');
    for (const listener of listeners) listener();
  }, PAUSE);
});

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
export const useWindowSize = () => useSyncExternalStore(subscribe, () => size);
