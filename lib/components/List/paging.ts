import { use, useSyncExternalStore } from 'react';
import { type PagingState, ScreenContext } from '../contexts.ts';

/** How far the screen has fetched the records of a binding. */
export function usePaging<Id extends string | undefined>(bindingId: Id): Id extends string ? PagingState : PagingState | undefined {
  const { paging } = use(ScreenContext);
  return useSyncExternalStore(paging.subscribe, () => bindingId && paging.get(bindingId)) as PagingState;
}
