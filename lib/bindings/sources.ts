import { serverSideAggregates } from '../data/dataSlice.ts';
import { tableKeyOf } from '../data/heldRecords.ts';
import {
  type Binding,
  type BindingSource,
  type DataType,
  dataTypes,
  type FileBinding,
  type Filter,
  type FilterCondition,
  type Formula,
  type ImageBinding,
  selectorTypes,
  sourceTypes,
  type Value,
} from '../definition/binding.ts';

/** What a definition says is the same for as long as the app runs, so what follows from a part of it is worked out once. */
export function remembered<K extends object, T>(work: (key: K) => T): (key: K) => T {
  const known = new WeakMap<K, { readonly value: T }>();
  return key => {
    const found = known.get(key) ?? { value: work(key) };
    known.set(key, found);
    return found.value;
  };
}

type Wrapper = Binding | ImageBinding | FileBinding | Formula;
const wrappers: ReadonlySet<string> = new Set(['binding', 'imageBinding', 'fileBinding', 'formula']);
export const isSource = (value: Value): value is BindingSource =>
  typeof value === 'object' && value !== null && 'type' in value && !wrappers.has((value as Wrapper).type);
/** In a screen's table of bindings some consist of their source alone. */
export const isBinding = (value: Value): value is Binding =>
  typeof value === 'object' && value !== null && ((value as Binding).type === 'binding' || (!('type' in value) && 'source' in value));

export const isAggregateType = (type: string) => serverSideAggregates.has(type);
const relations: ReadonlySet<string> = new Set([sourceTypes.BELONGS_TO, sourceTypes.HAS_MANY, sourceTypes.MANY_TO_MANY]);
export const isRelation = ({ type }: BindingSource) => relations.has(type);
const fetched: ReadonlySet<string> = new Set([sourceTypes.DATA, ...relations, sourceTypes.PARAM, sourceTypes.API_ENDPOINT, sourceTypes.DEVICE_LOCATION]);

/** The part of a chain that records come from: for the label of a student's size, the size. A field or a count is read from what stands beneath it. */
export function getDataSource(source?: BindingSource): BindingSource | undefined {
  let found = source;
  while (found && !fetched.has(found.type)) found = found.source;
  return found;
}

/** The type of the value inside any number of wrappers. */
export function getBindingDataType(value: Value): DataType {
  let source = value;
  while (isBinding(source)) source = source.source;
  const { type, dataType } = Object(source) as BindingSource;
  return dataType ?? (isAggregateType(type) ? dataTypes.NUMBER : dataTypes.TEXT);
}

/** Whether a source gives several records. The related records of a list are a list again. */
export function isList({ type, dataType, selector, source }: BindingSource): boolean {
  if (type === sourceTypes.DATA) return !selector;
  return dataType === dataTypes.LIST || (type === sourceTypes.BELONGS_TO && source !== undefined && isList(source));
}

/** What a chain of relations starts from: for a student's size, the student. */
export const getBase = remembered((source: BindingSource): BindingSource => {
  const parent = isRelation(source) ? getDataSource(source.source) : undefined;
  return parent ? getBase(parent) : source;
});
/** Whether a source means the record of the row around it. In a filter that is the record being tested. */
export const isRow = ({ selector }: BindingSource) => selector?.type === selectorTypes.LIST_ITEM;

/** Whether a source is a list with a request of its own: all students, or those of one class. What hangs on a row comes along with the rows. */
export const isRequestedList = remembered((source: BindingSource) => isList(source) && fetched.has(source.type) && !isRow(getBase(source)));

/** The relations that lead to a source from where its chain starts: for a student's size, `['size']`. */
export const getPath = (source: BindingSource): readonly string[] =>
  isRelation(source) && source.source ? [...getPath(getDataSource(source.source) ?? source.source), source.fieldId!] : [];

/** A filter without groups of its own is one group. A condition that names no field yet tests nothing. */
export function getGroups(filter?: Filter): readonly (readonly FilterCondition[])[] {
  const entries = [filter ?? []].flat() as readonly (FilterCondition | readonly FilterCondition[])[];
  const groups = Array.isArray(entries[0]) ? (entries as readonly (readonly FilterCondition[])[]) : [entries as readonly FilterCondition[]];
  return entries.length ? groups.map(group => group.filter(({ fieldId }) => fieldId)) : [];
}

/** What a condition compares a record with. */
export const getComparisons = ({ comparison, comparison2, comparatorOptions = {} }: Omit<FilterCondition, 'fieldId'>): readonly Value[] => [
  comparison,
  comparison2,
  ...Object.values(comparatorOptions),
];

/** The values around a list that decide which records are in it. */
export const getListInputs = ({ sort, options: { filter, queryParams = [] } = {} }: BindingSource): readonly Value[] => [
  ...getGroups(filter).flat().flatMap(getComparisons),
  ...queryParams.map(({ value }) => value),
  sort?.reference?.source,
];

/** A source and those that it reads from, down to the records. */
const getChain = (source: BindingSource): readonly BindingSource[] =>
  source.source && source.type !== sourceTypes.DATA ? [source, ...getChain(source.source)] : [source];

/** What else is evaluated together with a value: apart from its own chain, and from what a filter reads of the records that it tests. */
export const getParts = remembered((value: object & Value): readonly Value[] => {
  if (Array.isArray(value)) return value;
  if (isBinding(value)) return [value.source, ...getComparisons(value)];
  if (isSource(value)) return getChain(value).flatMap(step => [step.value, ...Object.values(step.options?.params ?? {}), ...getListInputs(step)]);
  const { binding, parsedFormula } = value as ImageBinding & Formula;
  return [binding, parsedFormula];
});

/** Every source that a value reads, however deep. */
export const getSources = (value: Value): readonly BindingSource[] =>
  value && typeof value === 'object' ? [...(isSource(value) ? getChain(value) : []), ...getParts(value).flatMap(getSources)] : [];

/** Looks through a part of a definition, however deep, and gives what `tell` says of the sources there. A source of which it says something isn't looked into. */
export function searchSources<T>(part: unknown, tell: (source: BindingSource) => T | undefined): readonly T[] {
  if (typeof part !== 'object' || part === null) return [];
  const said = tell(part as BindingSource);
  return said === undefined ? Object.values(part).flatMap(inner => searchSources(inner, tell)) : [said];
}
export const holdsSource = (part: unknown, type: string) => searchSources(part, source => source.type === type || undefined).length > 0;

/** The route param that names the record of a source. */
export const getRouteParam = (source: BindingSource) =>
  source.selector?.type === selectorTypes.ROUTE_PARAM ? `${source.datasourceId}.${tableKeyOf(source)}` : undefined;

/** The most records that a list has. */
export function getLimit({ options }: BindingSource): number | null {
  const limit = Number.parseInt(String(options?.limit), 10);
  return Number.isNaN(limit) ? null : limit;
}
