import { createContext, use, useMemo, useSyncExternalStore } from 'react';
import { type Read, remember } from '../data/remember.ts';
import type { Services } from '../data/services.ts';
import type { Scene } from './scene.ts';

export const ServicesContext = createContext<Services>(undefined!);
export const useServices = () => use(ServicesContext);
export const useStore = () => useServices().getStore();
/** Around the objects of a screen. */
export const SceneContext = createContext<Scene | undefined>(undefined);

/** The value of an evaluation. The component draws again only when the value has changed. Hand in the same function each time. */
export function useValue<T>(evaluate: (read: Read) => T): T {
  const store = useStore();
  const { getState, subscribe } = use(SceneContext) ?? store;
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
