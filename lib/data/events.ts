import type { OfflineQueue } from './offlineQueue.ts';
import type { RouteEvent } from './routes.ts';
import type { Services } from './services.ts';
import type { Banner, Change, State } from './state.ts';

/** What is asked of a server. */
type RequestType =
  | `FETCH_${'COLLECTION' | 'OBJECT'}`
  | `${'CREATE' | 'UPDATE' | 'DELETE'}_OBJECT`
  | `${'CREATE' | 'DELETE'}_ASSOCIATION`
  | 'LOAD_RECORDS'
  | 'CUSTOM_ACTION'
  | 'UPLOAD'
  | 'AUTHENTICATE';

/** A fact that every slice hears of. */
export interface PlainEvent {
  readonly type: AppEvent['type'] | `${RequestType}_${'PENDING' | 'FULFILLED' | 'REJECTED'}`;
  readonly [member: string]: any;
}

/** An operation under way, or a function that starts one: told to the slices as type + "_PENDING", then "_FULFILLED" or "_REJECTED". */
export interface RequestAction<T = any> {
  readonly type: RequestType;
  readonly payload: Promise<T> | (() => Promise<T>);
  readonly meta?: any;
}
/** One that can be asked again. */
export interface Question<T = any> extends RequestAction<T> {
  readonly payload: () => Promise<T>;
  readonly meta: { readonly datasourceId: string; readonly tableId?: string; readonly typed?: Typed };
}
/** What stood on the screen where a record was made. It comes back there if that fails after the user has left. */
export interface Typed {
  readonly routeKey: string;
  readonly values: { readonly [inputId: string]: unknown };
}
export type Thunk<T> = (dispatch: Dispatch, getState: () => State, tools: Tools) => T;
export interface Tools {
  readonly services: Services;
  readonly queue: OfflineQueue;
}

/** Everything that may be told to the store. What a request tells of itself comes besides. */
export type AppEvent =
  | Exclude<RouteEvent, { readonly type: 'LOGOUT' }>
  | { readonly type: 'LOGOUT'; readonly datasourceIds: readonly string[] }
  | { readonly type: 'LOAD_SUCCESS' | 'Set_AUTH_TOKEN'; readonly datasourceId: string; readonly token: string }
  | { readonly type: 'LOAD_COMPLETE' | 'REMOVE_TOAST' | 'HIDE_NOTIFICATION' | 'DEVICE_LOCATION_UNAVAILABLE' | 'SCREEN_UNAVAILABLE' | 'MINUTE_PASSED' }
  | { readonly type: 'SET_TEMPORARY_LOGIN_STATUS'; readonly value: unknown }
  | { readonly type: 'SESSION_ENDED'; readonly payload: unknown }
  | { readonly type: 'RESTORED'; readonly slices: Partial<State> }
  | { readonly type: 'SHOW_NOTIFICATION'; readonly banner: Banner }
  | { readonly type: 'SET_INPUT_VALUES' | 'SET_INPUT_DEFAULTS'; readonly routeKey: string; readonly values: { readonly [inputId: string]: unknown } }
  | { readonly type: 'DRAW_RANDOM_NUMBER'; readonly id: string; readonly componentId?: string; readonly value: number }
  | { readonly type: 'IMAGE_LOADED'; readonly uri: string }
  | { readonly type: 'SCREEN_ANSWERED'; readonly routeKey: string }
  | { readonly type: 'SET_CURRENT_LOCATION' | 'SET_DEVICE_LOCATION_ERROR' | 'SET_API_LOCATION_ERROR'; readonly payload: unknown }
  | {
      readonly type: `${'UPDATE' | 'DELETE'}_OBJECT_${'PENDING' | 'FULFILLED' | 'REJECTED' | 'SENT' | 'KEPT'}`;
      readonly meta: Change;
      readonly payload?: unknown;
    };

export interface Dispatch {
  <T>(thunk: Thunk<T>): T;
  <T>(request: RequestAction<T>): Promise<{ readonly value: T; readonly action: PlainEvent }>;
  (event: AppEvent): PlainEvent;
}

export interface AppStore {
  readonly getState: () => State;
  readonly dispatch: Dispatch;
  readonly subscribe: (listener: () => void) => () => void;
  /** What an earlier run has kept is there. */
  readonly restored: Promise<void>;
}
