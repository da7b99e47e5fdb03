import type { AppStore } from '../data/events.ts';
import type { State } from '../data/state.ts';

/** What the objects of a screen read: the store, whose records may be held as they stand at one moment. */
export type Scene = Pick<AppStore, 'getState' | 'subscribe'> & {
  /** Gives the function that lets go of them. */
  readonly hold: () => () => void;
};

export function createScene(store: AppStore): Scene {
  const listeners = new Set<() => void>();
  let records: State['data'] | undefined;
  let seen: State | undefined;
  let shown: State;
  return {
    getState() {
      const state = store.getState();
      if (!records) return state;
      if (state !== seen) [seen, shown] = [state, { ...state, data: records }];
      return shown;
    },
    subscribe(listener) {
      const end = store.subscribe(listener);
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
        end();
      };
    },
    hold() {
      records ??= store.getState().data;
      seen = undefined;
      return () => {
        records = undefined;
        for (const listener of listeners) listener();
      };
    },
  };
}
