import { createContext, use, useMemo, useSyncExternalStore } from 'react';
import { type Read, remember } from '../data/remember.ts';
import type { Services } from '../data/services.ts';

export const ServicesContext = createContext<Services>(undefined!);
export const useServices = () => use(ServicesContext);
export const useStore = () => useServices().getStore();

/** The value of an evaluation. The component draws again only when that has changed. Give it the same function each time. */
export function useValue<T>(evaluate: (read: Read) => T): T {
  const { getState, subscribe } = useStore();
  const get = useMemo(() => remember(getState, evaluate), [getState, evaluate]);
  return useSyncExternalStore(subscribe, get, get);
}
