import type { ApiCollection, Datasource, Endpoint } from '../definition/app.ts';
import { endpointTypes } from '../definition/app.ts';
import { encodeFilter, type RelationFilter } from '../definition/query.ts';
import { getEndpoint } from './endpoints.ts';
import type { Id, Params } from './state.ts';

/** A table, a record (`id`) or a relation of it (`fieldId`) at the database server, and what to ask of it. */
export interface URLOptions {
  readonly appId?: string;
  readonly componentId?: string;
  readonly datasourceId: string;
  readonly tableId?: string;
  readonly id?: Id | null;
  readonly fieldId?: string;
  /** The record whose link goes. */
  readonly other?: { readonly tableId: string; readonly id: Id };
  /** Relation paths whose records come along. */
  readonly includes?: readonly string[];
  readonly counts?: readonly string[];
  readonly sort?: string | null;
  readonly sortReference?: string;
  readonly limit?: number | null;
  readonly offset?: number;
  readonly filter?: RelationFilter | null;
  readonly columnFilter?: string;
  readonly apiFilter?: string;
  readonly bindingIds?: readonly string[];
  readonly appVersion?: string;
  /** Nothing is stored: the reply tells what is wrong with the values. */
  readonly validateMode?: boolean;
  /** Of an outside collection: its settings with every binding in them evaluated. */
  readonly auth?: unknown;
  readonly endpoints?: unknown;
}

export function buildURL(baseURL: string, options: URLOptions): string {
  const { datasourceId, tableId, id, fieldId, other, includes = [], bindingIds } = options;
  const one = id !== undefined && id !== null;
  const record = one ? [id, fieldId, other?.tableId, other?.id] : [];
  const path = joinPath(baseURL, 'databases', datasourceId, 'tables', tableId, ...record.filter(part => part !== undefined));
  const common = {
    appId: options.appId,
    componentId: options.componentId,
    bindingIds: bindingIds?.join(','),
    imageMeta: true,
    evaluateBindings: true,
    version: options.appVersion,
    validateMode: options.validateMode || undefined,
    auth: options.auth,
    endpoints: options.endpoints,
  };
  if (one) return `${path}?${encodeQuery({ ...common, include: includes.join(',') || undefined })}`;
  const ofList = {
    filter: encodeFilter(options.filter),
    include: includes.join(','),
    counts: options.counts?.join(',') || undefined,
    sort: options.sort || undefined,
    sortReference: options.sortReference || undefined,
    limit: options.limit || undefined,
    offset: options.offset || undefined,
    column_filter: options.columnFilter || undefined,
    api_filter: options.apiFilter || undefined,
  };
  return `${path}?${encodeQuery({ ...common, ...ofList })}`;
}

/** Ids may hold any character: each stays one segment of the path. */
const joinPath = (baseURL: string, ...segments: readonly unknown[]) => [baseURL, ...segments.map(segment => encode(String(segment)))].join('/');

export const loginUrl = (baseURL: string, datasourceId: string) => joinPath(baseURL, 'databases', datasourceId, 'sessions');
export const loginUrlExternal = (baseURL: string, datasourceId: string) => `${loginUrl(baseURL, datasourceId)}/external_login`;

const encode = (text: string) => encodeURIComponent(text).replace(/[!'()*]/g, sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);

/** Lists and records go as key[0]=… and key[sub]=…; what has no value is left out. */
export const encodeQuery = (query: object): string =>
  Object.entries(query)
    .flatMap(([key, value]) => pairs(key, value))
    .join('&');
const pairs = (key: string, value: unknown): string[] => {
  if (value === undefined || value === null) return [];
  if (typeof value === 'object') return Object.entries(value).flatMap(([sub, inner]) => pairs(`${key}[${sub}]`, inner));
  return [`${encode(key)}=${encode(String(value))}`];
};

/** The address of an outside service's endpoint, if one fits. */
export function apiURL({ datasource, collectionId, endpointId, apiParams, id }: ApiRequest): string | undefined {
  const collection = datasource.collections?.[collectionId!];
  const endpoint = getEndpoint(datasource, collectionId, endpointId, id);
  return collection && endpoint && joinURL(datasource.baseURL, parametrizeURL(getEndpointURL(collection, endpoint), { id, ...apiParams }));
}
export interface ApiRequest {
  readonly datasource: Datasource;
  readonly collectionId?: string;
  readonly endpointId?: string;
  readonly apiParams?: Params;
  readonly id?: Id | null;
}

const ofOneRecord: readonly string[] = [endpointTypes.DETAIL, endpointTypes.UPDATE, endpointTypes.DELETE];
const getEndpointURL = ({ baseURL }: Pick<ApiCollection, 'baseURL'>, { url, type }: Pick<Endpoint, 'url' | 'type'>): string =>
  url ?? (ofOneRecord.includes(type) ? `/${baseURL}/:id` : `/${baseURL}/`);

/** One "/" at every seam. */
const joinURL = (first = '', ...parts: readonly string[]) => parts.reduce((url, part) => `${url.replace(/\/$/, '')}/${part.replace(/^\//, '')}`, first);

/** Fills the segments ":name". */
const parametrizeURL = (url: string, values: Params = {}) =>
  url
    .split('/')
    .map(segment => (segment.startsWith(':') ? encode(String(values[segment.slice(1)] ?? '')) : segment))
    .join('/');

export const encodeURL = (text: string) => encodeURIComponent(text).replace(/'/g, '%27');

/** Makes a link fit to open. */
export function normalizeURL<T extends string | undefined>(url: T): T {
  if (!url) return url;
  const full = /^[a-z]+:/i.test(url) ? url : `https://${url}`;
  return (/^http/i.test(full) ? full.replace(/[+\s]/g, '%20') : full) as T;
}
