import { createContext, use, useMemo, useSyncExternalStore } from 'react';
import { type Read, remember } from '../data/remember.ts';
import type { Services } from '../data/services.ts';

export const ServicesContext = createContext<Services>(undefined!);
export const useServices = () => use(ServicesContext);
export const useStore = () => useServices().getStore();

/** The value of an evaluation. The component draws again only when that has changed. Give it the same function each time. */
export function useValue<T>(evaluate: (read: Read) => T): T {
  const { getState, subscribe } = useStore();
  const [get, follow] = useMemo(() => {
    let reads = false;
    const get = remember(getState, read =>
      evaluate(select => {
        reads = true;
        return read(select);
      }),
    );
    get();
    return [get, reads ? subscribe : never];
  }, [getState, subscribe, evaluate]);
  return useSyncExternalStore(follow, get, get);
}

/** Most objects read nothing. The store then has fewer to tell. */
const never = () => () => {};
