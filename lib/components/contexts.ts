import { createContext, use, useMemo } from 'react';
import type { ActionContext } from '../actions/context.ts';
import type { Standpoint } from '../data/standpoint.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import type { Scene } from './scene.ts';
import { useServices } from './useStore.ts';

/** Where the objects inside it stand: on which route, in which rows. */
export const StandpointContext = createContext<Standpoint>(undefined!);

/** What a screen lets the objects on it do and know. The same record for as long as the screen is mounted. */
export interface ScreenHandle {
  readonly component: ScreenDefinition;
  /** Fetches the screen's records again, and tells then whether all could be had. */
  readonly setDirty: () => Promise<boolean>;
  readonly hold: Scene['hold'];
  /** More rows of a list that the screen pages, by the binding's id. */
  readonly paging: Paging;
  readonly setScrollEnabled: (enabled: boolean) => void;
}
export interface Paging {
  readonly get: (bindingId: string) => PagingState;
  readonly subscribe: (listener: () => void) => () => void;
  /** Of one list, or of all. */
  readonly loadMore: (bindingId?: string) => void;
  readonly retry: () => void;
  /** Rises whenever the screen has had everything anew: what fetches records by itself fetches them again. */
  readonly getRound: () => number;
}
/** `ended`: nothing more to ask for. `failed`: the last request got no rows. */
export type PagingState = { readonly loading: boolean; readonly failed: boolean; readonly ended: boolean };

export const ScreenContext = createContext<ScreenHandle>(undefined!);
/** Whether the screen is on top. Apart from the standpoint, so that a screen that comes to the top draws only those objects again that ask for this. */
export const TopScreenContext = createContext(true);
/** The screen has been set up and is on top. */
export const ActiveContext = createContext(true);

/** For running the actions of an object. */
export function useActionContext(): ActionContext {
  const standpoint = use(StandpointContext);
  const services = useServices();
  const { component, setDirty, hold } = use(ScreenContext);
  return useMemo(() => ({ ...standpoint, services, component, setDirty, hold }), [standpoint, services, component, setDirty, hold]);
}
