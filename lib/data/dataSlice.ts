import type { Datasource } from '../definition/app.ts';
import { endpointTypes } from '../definition/app.ts';
import { sourceTypes } from '../definition/binding.ts';
import type { Outcome } from '../definition/outcome.ts';
import { identifyUser } from './analyticsReporter.ts';
import { request } from './apiRequest.ts';
import { getEndpoint } from './endpoints.ts';
import { equal } from './equal.ts';
import type { PlainEvent, Question, Thunk, Typed } from './events.ts';
import { hashObject } from './hash.ts';
import { apply, drop, receive, remove, tableKeyOf } from './heldRecords.ts';
import { type Reply, statusOf } from './http.ts';
import type { Collection, DataRecord, DataState, Id, Params, State, Table } from './state.ts';
import { type ApiRequest, apiURL, buildURL, type URLOptions } from './urlBuilder.ts';

/** Values that the server computes over a whole list. */
export const serverSideAggregates: ReadonlySet<string> = new Set([
  sourceTypes.COUNT,
  sourceTypes.MIN,
  sourceTypes.MAX,
  sourceTypes.MIN_MAX,
  sourceTypes.SUM,
  sourceTypes.AVERAGE,
]);

/** What a screen asks for. */
export interface FetchRequest extends URLOptions, Omit<ApiRequest, 'datasource'> {
  readonly datasource?: Datasource;
  /** The objects that the records are for. */
  readonly bindingId?: string | readonly string[];
  readonly routeParams?: Params;
  readonly answers?: string;
  readonly isCurrentUser?: boolean;
}

/** The records of a list, or one record. */
export function fetch(baseURL: string, meta: FetchRequest) {
  const endpoint = getEndpoint(meta.datasource, meta.collectionId, meta.endpointId, meta.id);
  const isList = endpoint ? endpoint.type === endpointTypes.LIST || endpoint.isList : meta.id === undefined || meta.id === null;
  return isList ? fetchCollection(baseURL, meta) : fetchItem(baseURL, meta);
}

type Fetched = Promise<{ readonly value: Reply }>;

const fetchCollection = (baseURL: string, meta: FetchRequest) => get('FETCH_COLLECTION', baseURL, meta);

export const fetchItem =
  (baseURL: string, meta: FetchRequest): Thunk<Fetched> =>
  async (dispatch, _, { services }) => {
    const fetched = await dispatch(get('FETCH_OBJECT', baseURL, meta));
    if (meta.isCurrentUser) identifyUser(services, fetched.value.data);
    return fetched;
  };

const get =
  (type: 'FETCH_COLLECTION' | 'FETCH_OBJECT', baseURL: string, meta: FetchRequest): Thunk<Fetched> =>
  async dispatch => {
    const { datasource } = meta;
    const isOutside = datasource?.type === 'api';
    const url = isOutside ? apiURL({ ...meta, datasource }) : buildURL(baseURL, meta);
    if (!url) throw Error(`No endpoint fits ${meta.collectionId}`);
    return dispatch({ type, payload: () => request(meta.datasourceId, url, 'GET', undefined, { isOutside }), meta: { ...meta } });
  };

/** Where a record is written to. Of an outside collection with its settings. */
interface Target extends Pick<URLOptions, 'auth' | 'endpoints'> {
  readonly datasourceId: string;
  readonly tableId: string;
}
type Fields = { readonly [fieldId: string]: unknown };

interface Creation extends Target {
  readonly object: Fields;
  /** A second try with the same key doesn't make a second record. */
  readonly idempotencyKey?: string;
  readonly typed?: Typed;
}
export const createObject = (baseURL: string, { object, idempotencyKey, typed, ...target }: Creation): Question<Reply<DataRecord>> => ({
  type: 'CREATE_OBJECT',
  payload: () =>
    request(target.datasourceId, buildURL(baseURL, target), 'POST', object, { headers: idempotencyKey ? { 'Idempotency-Key': idempotencyKey } : undefined }),
  meta: { datasourceId: target.datasourceId, tableId: target.tableId, typed },
});

export const updateObject =
  (target: Target & { readonly objectId: Id; readonly object: Fields }): Thunk<Promise<Outcome>> =>
  (_, __, { queue }) =>
    queue.push('update', target);

export const deleteObject =
  (target: Target & { readonly objectId: Id }): Thunk<Promise<Outcome>> =>
  (_, __, { queue }) =>
    queue.push('delete', target);

/** Two records, linked through a relation field of the first one's table. */
interface Association {
  readonly baseURL: string;
  readonly datasourceId: string;
  readonly table1Id: string;
  readonly object1Id: Id;
  readonly table2Id: string;
  readonly object2Id: Id;
  readonly fieldId: string;
}

export const createAssociation = (link: Association): Question => ({
  type: 'CREATE_ASSOCIATION',
  payload: async () => ({ ...link, request: await request(link.datasourceId, relationURL(link), 'POST', { tableId: link.table2Id, id: link.object2Id }) }),
  meta: link,
});

export const deleteAssociation = (link: Association): Question => ({
  type: 'DELETE_ASSOCIATION',
  payload: async () => ({ ...link, request: await request(link.datasourceId, relationURL(link, { tableId: link.table2Id, id: link.object2Id }), 'DELETE') }),
  meta: link,
});

const relationURL = ({ baseURL, datasourceId, fieldId, table1Id, object1Id }: Association, other?: URLOptions['other']) =>
  buildURL(baseURL, { datasourceId, fieldId, tableId: table1Id, id: object1Id, other });

const initial: DataState = { tables: {}, changed: {}, collections: {} };

export function data(state = initial, event: PlainEvent): DataState {
  const { meta, payload } = event;
  switch (event.type) {
    case 'FETCH_COLLECTION_FULFILLED':
      return receiveList(state, meta, payload.data);
    case 'FETCH_OBJECT_FULFILLED':
      return receive(state, tableKeyOf(meta), [withId(payload.data, meta)]);
    case 'FETCH_OBJECT_REJECTED':
      // What the server doesn't show counts as absent.
      return [403, 404].includes(statusOf(payload)!) ? remove(state, tableKeyOf(meta), meta.id) : state;
    case 'CREATE_OBJECT_FULFILLED':
      return receive(state, payload.data._meta?.tableId ?? meta.tableId, [payload.data]);
    case 'UPDATE_OBJECT_PENDING':
    case 'DELETE_OBJECT_PENDING':
      return meta.requiresValidation ? state : apply(state, meta);
    case 'UPDATE_OBJECT_FULFILLED':
      return receive(drop(state, meta), meta.tableId, [payload.data]);
    case 'DELETE_OBJECT_FULFILLED':
      // The change stays, so that no late reply brings the record back.
      return meta.requiresValidation ? remove(state, meta.tableId, meta.objectId) : state;
    case 'UPDATE_OBJECT_SENT':
    case 'DELETE_OBJECT_SENT':
    case 'UPDATE_OBJECT_REJECTED':
    case 'DELETE_OBJECT_REJECTED':
      return drop(state, meta);
    default:
      return state;
  }
}

/** A record as the rest of the app knows them. An outside service may keep the id in a field of its own, at the end of an address. */
function withId(record: DataRecord, { datasource, datasourceId, collectionId = '' }: FetchRequest): DataRecord {
  if (datasource?.type !== 'api') return record;
  const { primaryKeyField = 'id', primaryKeyType } = datasource.collections?.[collectionId] ?? {};
  const key = record[primaryKeyField] as Id;
  const id = primaryKeyType === 'url' ? String(key).split('/').filter(Boolean).at(-1)! : key;
  return { ...record, id, _meta: { id, datasourceId, tableId: collectionId } };
}

function receiveList(state: DataState, meta: FetchRequest, body: unknown): DataState {
  const { collectionPath } = getEndpoint(meta.datasource, meta.collectionId, meta.endpointId, meta.id) ?? {};
  const found = collectionPath ? (body as Params | null)?.[collectionPath] : body;
  // An outside service may answer without a word when it has none.
  const records = ([found].flat() as DataRecord[]).filter(record => record && typeof record === 'object').map(record => withId(record, meta));
  const ids = records.map(({ id }) => id);
  const isAggregate = ids.length > 0 && ids.every(id => typeof id === 'string' && serverSideAggregates.has(id.split('_')[0]!));
  // Apart from the records of the table: computed rows are none of them.
  const tableId = isAggregate ? `${tableKeyOf(meta)} aggregates` : tableKeyOf(meta);
  const received = receive(state, tableId, records);
  const { offset = 0, answers } = meta;
  // A row may have moved to the next page while that page was on its way: it would stand in the list twice.
  return withCollections(received, meta, before => ({
    tableId,
    ids: [...new Set([...(before?.ids.slice(0, offset) ?? []), ...ids])],
    isAggregate,
    answers,
  }));
}

function withCollections(state: DataState, { bindingId = [], routeParams = {} }: FetchRequest, change: (before?: Collection) => Collection): DataState {
  const hash = hashObject(routeParams);
  const changed = [bindingId].flat().flatMap(id => {
    const before = state.collections[id]?.[hash];
    const next = change(before);
    return equal(before, next) ? [] : [[id, { ...state.collections[id], [hash]: next }]];
  });
  return changed.length ? { ...state, collections: { ...state.collections, ...Object.fromEntries(changed) } } : state;
}

const getEntry = (state: State, bindingId: string, routeParams: Params): Collection | undefined => state.data.collections[bindingId]?.[hashObject(routeParams)];

const lists = new WeakMap<Collection, { readonly table?: Table; readonly records: readonly DataRecord[] }>();

/** The same list as long as its records are the same. Nothing before the first reply: a failure is none. */
export function getCollection(state: State, bindingId: string, routeParams: Params): readonly DataRecord[] | undefined {
  const entry = getEntry(state, bindingId, routeParams);
  if (!entry) return undefined;
  const table = state.data.tables[entry.tableId];
  const known = lists.get(entry);
  if (known && known.table === table) return known.records;
  const found = entry.ids.flatMap(id => table?.[id] ?? []);
  const isSame = known?.records.length === found.length && found.every((record, i) => record === known.records[i]);
  const records = isSame ? known.records : found;
  lists.set(entry, { table, records });
  return records;
}

export const getCollectionAnswers = (state: State, bindingId: string, routeParams: Params) => getEntry(state, bindingId, routeParams)?.answers;
export const getIsCollectionAggregate = (state: State, bindingId: string, routeParams: Params) => getEntry(state, bindingId, routeParams)?.isAggregate ?? false;
export const getItemById = (state: State, tableId: string, id: Id): DataRecord | undefined => state.data.tables[tableId]?.[id];
