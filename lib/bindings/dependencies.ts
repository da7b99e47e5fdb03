import { isExternalCollection } from '../data/externalCollections.ts';
import { tableKeyOf } from '../data/heldRecords.ts';
import type { Id, Params } from '../data/state.ts';
import { type BindingSource, dataTypes, type SourceOptions, selectorTypes, sourceTypes } from '../definition/binding.ts';
import { encodeFilter, encodeText, type RelationFilter } from '../definition/query.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { getBindingValue, getReference } from './evaluate.ts';
import { resolveAuth, resolveEndpoints } from './externalCollections.ts';
import { buildColumnFilter, evaluateFilters, getAnswers, isTestedByServer } from './filters.ts';
import { getOwnParams } from './params.ts';
import { type Bindings, getScreenBindings, makePlan, orSkip, type Wish } from './plan.ts';
import { select, shouldSkipFetch } from './selectors.ts';
import { getPoint } from './sort.ts';
import { getDataSource, getGroups, getLimit, isList, isRelation } from './sources.ts';

/** One request, for all the bindings that need the same records. */
export interface DataDependency {
  readonly isExternalCollection: boolean;
  readonly datasourceId: string;
  readonly tableId?: string;
  readonly collectionId?: string;
  readonly endpointId?: string;
  /** Of the one record that is asked for. */
  readonly id: Id | null;
  readonly filter: RelationFilter | null;
  readonly counts: readonly string[];
  readonly includes: readonly string[];
  readonly sort: string | null;
  readonly sortReference: string;
  readonly limit: number | null;
  /** What the list is narrowed by and may change while it shows. */
  readonly answers?: string;
  readonly routeParams: Params;
  readonly listenForChanges: boolean;
  readonly paginate: boolean;
  readonly columnFilter: string;
  readonly apiFilter: string;
  readonly apiParams: { readonly [name: string]: unknown };
  readonly isCurrentUser: boolean;
  readonly bindingId: readonly string[];
  readonly appId: string;
  /** The settings of an outside service are evaluated from these records: they come before all others. */
  readonly fetchFirst: boolean;
  /** Of an outside service, with what they read filled in. */
  readonly auth?: unknown;
  readonly endpoints?: unknown;
}

const plans = new WeakMap<Bindings, readonly Wish[]>();

/** What a screen has to ask the server for. What can't be told yet is left out, and is there at the next look. */
export function getDependencies(screen: ScreenDefinition, context: Context): readonly DataDependency[] {
  const bindings = getScreenBindings(screen);
  const plan = plans.get(bindings) ?? makePlan(bindings, context);
  plans.set(bindings, plan);
  const requests = new Map<string, DataDependency>();
  for (const wish of plan) {
    const dependency = orSkip(wish.source, () => describe(wish, context));
    if (!dependency) continue;
    const key = getKey(dependency, wish.isAggregate);
    const other = requests.get(key);
    requests.set(key, other ? merge(other, dependency) : dependency);
  }
  return [...requests.values()];
}

function describe({ source, bindingId, fetchFirst, listenForChanges, paginate, includes, counts }: Wish, context: Context): DataDependency | undefined {
  const { datasourceId, tableId, collectionId, endpointId, selector, options } = source;
  if (!datasourceId || !(tableId ?? collectionId)) return undefined;
  const asked = isList(source) || source.type === sourceTypes.API_ENDPOINT ? describeList(source, context) : describeRecord(source, context);
  const table = { datasource: context.services.getDatasources()[datasourceId], tableId: tableId! };
  const isExternal = isExternalCollection(table);
  return (
    asked && {
      isExternalCollection: isExternal,
      datasourceId,
      tableId,
      collectionId,
      endpointId,
      ...asked,
      counts: [...counts],
      includes: [...includes],
      routeParams: getOwnParams(context),
      listenForChanges,
      paginate,
      apiFilter: getAPIFilter(options?.queryParams, context),
      apiParams: getAPIParams(options?.params, context),
      isCurrentUser: selector?.type === selectorTypes.CURRENT_USER,
      bindingId: [bindingId],
      appId: context.services.getApp().id,
      fetchFirst,
      ...(isExternal && { auth: resolveAuth(table, context), endpoints: resolveEndpoints(table, context) }),
    }
  );
}

type Asked = Pick<DataDependency, 'answers' | 'id' | 'filter' | 'columnFilter' | 'sort' | 'sortReference' | 'limit'>;

function describeRecord(source: BindingSource, context: Context): Asked | undefined {
  const id = shouldSkipFetch(source) ? undefined : getId(source, context);
  return id === undefined ? undefined : { id, filter: null, columnFilter: '', sort: null, sortReference: '', limit: null };
}

/** Nothing for a list that no record can be in. */
function describeList(source: BindingSource, context: Context): Asked | undefined {
  const { sort, options } = source;
  const groups = getGroups(options?.filter);
  const sent = groups.map(group => group.filter(isTestedByServer));
  const filters = evaluateFilters(sent, context, getReference);
  if (groups.length && !filters.length) return undefined;
  return {
    id: null,
    filter: isRelation(source) ? generateFilter(source, context) : null,
    columnFilter: buildColumnFilter(filters, source, context),
    sort: sort?.fieldId ? (sort.direction === 'desc' ? '-' : '') + sort.fieldId : null,
    sortReference: getSortReference(source, context),
    // What the device sorts out is missing from a list that is cut before.
    limit: groups.flat().every(isTestedByServer) ? getLimit(source) : null,
    answers: getAnswers(source, context, getReference),
  };
}

/** The record that a selector or a route param names. */
function getId(source: BindingSource, context: Context): Id | undefined {
  if (source.type === sourceTypes.PARAM) return (source.dataType === dataTypes.OBJECT && (context.route.params[source.paramId!] as Id)) || undefined;
  const id = select(source, context);
  if (id === undefined || id === null || id === '') throw Error(`Selector failed: ${JSON.stringify(source.selector)}`);
  return id;
}

/** The records that are related with one, or with all those that are related with another. */
function generateFilter({ fieldId = '', source }: BindingSource, context: Context): RelationFilter | null {
  const parent = getDataSource(source);
  if (!parent) return null;
  const from = { fieldId, tableId: tableKeyOf(parent) };
  if (!isRelation(parent)) return isList(parent) ? null : { ...from, id: getId(parent, context) };
  return { ...from, through: generateFilter(parent, context) ?? undefined };
}

function getSortReference({ sort }: BindingSource, context: Context): string {
  if (sort?.type !== dataTypes.LOCATION || !sort.reference) return '';
  const { latitude, longitude } = getPoint(sort.reference, value => getBindingValue(value, context))?.coordinates ?? {};
  return latitude === undefined ? '' : `${latitude},${longitude}`;
}

function getAPIFilter(queryParams: SourceOptions['queryParams'], context: Context): string {
  if (!Array.isArray(queryParams)) return '';
  const named = queryParams.filter(({ name }) => name).map(({ name, value = '' }) => [name, getBindingValue(value, context)]);
  return encodeText(JSON.stringify(Object.fromEntries(named)));
}

const getAPIParams = (params: SourceOptions['params'] = {}, context: Context) =>
  Object.fromEntries(
    Object.entries(params).flatMap(([name, value]) => {
      try {
        return [[name, getBindingValue(value, context)]];
      } catch (error) {
        console.error(`Error get param value: ${name} -`, error);
        return [];
      }
    }),
  );

/** Bindings with the same key share one request. */
function getKey(dependency: DataDependency, isAggregate: boolean): string {
  const { datasourceId, tableId, collectionId, endpointId, id, filter, columnFilter, apiFilter, sort, sortReference } = dependency;
  const path = [datasourceId, tableId ?? collectionId, endpointId, id].filter(part => part !== undefined && part !== null && part !== '');
  const query = [encodeFilter(filter), columnFilter, apiFilter, sort, sortReference, isAggregate && 'aggregate'].filter(Boolean);
  return [path.join('.'), ...query].join('?');
}

/** Of two bindings that share a request. Without a limit in one of them, all records come. */
const largerLimit = (a: number | null, b: number | null) => (a === null || b === null ? null : Math.max(a, b));

const merge = (a: DataDependency, b: DataDependency): DataDependency => ({
  ...a,
  includes: [...new Set([...b.includes, ...a.includes])],
  counts: [...new Set([...a.counts, ...b.counts])],
  apiParams: { ...a.apiParams, ...b.apiParams },
  bindingId: [...new Set([...a.bindingId, ...b.bindingId])],
  listenForChanges: a.listenForChanges || b.listenForChanges,
  paginate: a.paginate || b.paginate,
  limit: largerLimit(a.limit, b.limit),
  fetchFirst: a.fetchFirst || b.fetchFirst,
});
