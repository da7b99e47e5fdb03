import type { Coordinates } from '../definition/binding.ts';
import type { RouteStack } from './routes.ts';

export type Id = string | number;
export type Params = { readonly [key: string]: unknown };
export type RecordMeta = { readonly id: Id; readonly datasourceId: string; readonly tableId: string };
export type DataRecord = { readonly id: Id; readonly _meta?: RecordMeta; readonly [field: string]: unknown };
export type Table = { readonly [id: string]: DataRecord };

/** The records that a binding resolved to, in order. */
export interface Collection {
  /** A table id, or the collection id of an outside API. */
  readonly tableId: string;
  readonly ids: readonly Id[];
  /** The rows are values that the server computed over the whole list. */
  readonly isAggregate?: boolean;
  /** What the list was narrowed by when its records were asked for, as `getAnswers` tells it. */
  readonly answers?: string;
}

/** A write that the server hasn't confirmed. It is shown at once, sent in order, and kept on the device until there is an answer. */
export interface Change {
  /** Ids sort by the time of their changes. The server makes a change only once for the same id. */
  readonly id: string;
  readonly kind: 'update' | 'delete';
  readonly datasourceId: string;
  readonly tableId: string;
  readonly objectId: Id;
  /** The changed fields. */
  readonly object?: { readonly [fieldId: string]: unknown };
  readonly updatedAt: string;
  /** Who made the change: it is never sent in another user's name. */
  readonly userId?: Id;
}

export interface DataState {
  /** The records as they are shown. */
  readonly tables: { readonly [tableKey: string]: Table };
  /** By table and record id: the unconfirmed changes, and the record as the server has it. */
  readonly changed: { readonly [record: string]: { readonly record?: DataRecord; readonly changes: readonly Change[] } };
  /** By binding id, then by the hash of the params that the screen was opened with. */
  readonly collections: { readonly [bindingId: string]: { readonly [paramsHash: string]: Collection } };
}

export interface AuthState {
  readonly tokens: { readonly [datasourceId: string]: string };
  readonly restartComplete: boolean;
  /** Signed in with a password that was mailed: a new one has to be set. */
  readonly userUsedTemporaryLogin: boolean;
}

/** Typed values by the key of the route on which they were typed: the same form twice on the stack holds two sets. */
export interface FormInputs {
  readonly [routeKey: string]: { readonly values: { readonly [inputId: string]: unknown }; readonly defaults: { readonly [inputId: string]: unknown } };
}

export interface Toast {
  readonly id: number;
  readonly body: string;
}

export interface Place {
  readonly name?: string;
  readonly fullAddress?: string;
  readonly coordinates?: Coordinates;
  readonly [field: string]: unknown;
}

export interface State {
  readonly data: DataState;
  readonly auth: AuthState;
  readonly notifications: { readonly banner?: Banner };
  readonly formInputs: FormInputs;
  readonly toasts: { readonly toast?: Toast };
  readonly random: { readonly [hash: string]: { readonly value: number; readonly componentId?: string } };
  readonly location: { readonly deviceLocation?: Place; readonly error?: { readonly code?: number | string; readonly message?: string } };
  readonly images: { readonly [uri: string]: true };
  /** The screens, by their routes' keys, that wait for nothing any more. */
  readonly answered: { readonly [routeKey: string]: true };
  readonly routes: RouteStack;
}

/** A push notification that came while the app was open. */
export interface Banner {
  readonly id: number;
  readonly title?: string;
  readonly body?: string;
  /** Opened by a tap. */
  readonly route?: { readonly target: string; readonly params?: Params };
}
