import type { OfflineQueue } from './offlineQueue.ts';
import type { Services } from './services.ts';
import type { State } from './state.ts';

/** A fact that every slice hears of. */
export interface PlainEvent {
  readonly type: string;
  readonly [member: string]: any;
}

/** An operation under way, or a function that starts one: told to the slices as type + "_PENDING", then "_FULFILLED" or "_REJECTED". */
export interface RequestAction<T = any> {
  readonly type: string;
  readonly payload: Promise<T> | (() => Promise<T>);
  readonly meta?: any;
}
export type Thunk<T> = (dispatch: Dispatch, getState: () => State, tools: Tools) => T;
export interface Tools {
  readonly services: Services;
  readonly queue: OfflineQueue;
}

export interface Dispatch {
  <T>(thunk: Thunk<T>): T;
  <T>(request: RequestAction<T>): Promise<{ readonly value: T; readonly action: PlainEvent }>;
  (event: PlainEvent): PlainEvent;
}

export interface AppStore {
  readonly getState: () => State;
  readonly dispatch: Dispatch;
  readonly subscribe: (listener: () => void) => () => void;
  /** What an earlier run has kept is there. */
  readonly restored: Promise<void>;
}
