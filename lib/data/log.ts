import type { PlainEvent } from './events.ts';
import type { RequestError } from './http.ts';

/** Ids and names of fields, never values. */
const about = ({ meta: { object, ...meta } = {} as any }: PlainEvent) => ({
  ...Object.fromEntries(['datasourceId', 'tableId', 'objectId'].flatMap(key => (key in meta ? [[key, meta[key]]] : []))),
  ...(object && { fields: Object.keys(object) }),
});
const refused = ({ payload }: PlainEvent) => {
  const { response } = payload as RequestError;
  if (response) console.warn('FAILED WITH RESPONSE:', response.status);
};

const lines: { readonly [type in PlainEvent['type']]?: (event: PlainEvent) => void } = {
  AUTHENTICATE_PENDING: () => console.log('------------------> REQUEST STARTED..........'),
  AUTHENTICATE_REJECTED: () => console.log('----------------> LOGIN FAILED .....................'),
  CREATE_OBJECT_REJECTED: event => console.warn('ERROR', event.payload.message, about(event)),
  UPDATE_OBJECT_REJECTED: refused,
  DELETE_OBJECT_REJECTED: refused,
  UPDATE_OBJECT_KEPT: event => console.log('QUEUEING UPDATE...', about(event)),
  CREATE_ASSOCIATION_FULFILLED: () => console.log('---------------> CREATED ASSOCIATION'),
  CREATE_ASSOCIATION_REJECTED: () => console.log('---------------> FAILED TO CREATE ASSOCIATION'),
  DELETE_ASSOCIATION_FULFILLED: () => console.log('---------------> DELETED ASSOCIATION'),
  DELETE_ASSOCIATION_REJECTED: () => console.log('---------------> FAILED TO DELETE ASSOCIATION'),
};

/** What the console is told of requests. */
export const log = (event: PlainEvent) => lines[event.type]?.(event);
