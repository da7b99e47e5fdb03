import { tableKeyOf } from '../data/heldRecords.ts';
import type { DataRecord } from '../data/state.ts';
import { type BindingSource, comparators, type DataType, dataTypes, type FilterCondition, sourceTypes, type Value } from '../definition/binding.ts';
import { toDate } from '../definition/days.ts';
import { asKilometers } from '../definition/distance.ts';
import { type ColumnCondition, type ColumnField, encodeColumnFilter, valueKey } from '../definition/query.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import { fold, isMissing } from '../definition/texts.ts';
import { type ConditionOptions, evaluateCondition } from './conditions.ts';
import type { Context } from './context.ts';
import { getDateStringFromISO } from './dates.ts';
import { getInputOf, getTypedValue, isUnanswered } from './inputs.ts';
import {
  getBindingDataType,
  getComparisons,
  getGroups,
  getLimit,
  getListInputs,
  getSources,
  isRelation,
  isRequestedList,
  isRow,
  isSource,
  remembered,
} from './sources.ts';

type Evaluate = (value: Value, context: Context) => unknown;

/** A condition and what it compares with. */
interface Comparison {
  readonly condition: FilterCondition;
  readonly comparison?: unknown;
  readonly comparison2?: unknown;
  readonly options: ConditionOptions;
}

/** Alternatives, each with the conditions that apply together. None at all: no record passes. */
export type Groups<T = Comparison> = readonly (readonly T[])[];

/**
 * Evaluates what conditions compare with: once, and not for each record.
 * A search box that nobody has typed into narrows nothing. Anything else without a value matches nothing: a list of the user's studio
 * never falls back to the records of every studio.
 */
export const evaluateFilters = (groups: Groups<FilterCondition>, context: Context, evaluate: Evaluate): Groups =>
  groups.flatMap(group => {
    const conditions: Comparison[] = [];
    for (const condition of group) {
      const written = [condition.comparison, condition.comparison2];
      const [comparison, comparison2] = written.map(value => (isMissing(value) ? undefined : evaluate(value, context)));
      const empty = written.filter((value, i) => !isMissing(value) && isMissing([comparison, comparison2][i]));
      if (empty.some(value => isUnanswered(value, context))) continue;
      if (empty.length) return [];
      const options = Object.fromEntries(Object.entries(condition.comparatorOptions ?? {}).map(([name, value]) => [name, evaluate(value, context)]));
      conditions.push({ condition, comparison, comparison2, options });
    }
    return [conditions];
  });

/** Keeps the records that pass every condition of a group: those of the first group first. */
export function applyFilter(
  list: readonly DataRecord[],
  source: BindingSource,
  context: Context,
  evaluate: Evaluate,
  isFetched: boolean,
): readonly DataRecord[] {
  const groups = getGroups(source.options?.filter);
  if (!groups.length) return list;
  const kept = new Set<DataRecord>();
  for (const group of evaluateFilters(groups, context, evaluate)) {
    const open = isFetched ? group.filter(({ condition }) => !isLeftToServer(condition, source, context)) : group;
    const tests = open.map(comparison => testOf(comparison, source, context, evaluate));
    for (const record of list) if (tests.every(test => test(record))) kept.add(record);
  }
  return [...kept];
}

/** A list finds a text as people type it: phones begin with a capital by themselves. Other conditions tell whether somebody has corrected one. */
const asTyped = (value: unknown) => (typeof value === 'string' ? fold(value) : value);
/** These would mind the difference. All others take texts like that anyway. */
const exact: ReadonlySet<unknown> = new Set([comparators.EQUALS, comparators.NOT_EQUALS]);

function testOf({ condition, comparison, comparison2, options }: Comparison, source: BindingSource, context: Context, evaluate: Evaluate) {
  const { fieldId, comparator } = condition;
  const dataType = getDataType(condition, source, context);
  const read = typeof fieldId === 'string' ? readField(fieldId, dataType) : readBound(fieldId, source, context, evaluate);
  const taken = dataType === dataTypes.TEXT && exact.has(comparator) ? asTyped : (value: unknown) => value;
  const compared = taken(comparison);
  return (record: DataRecord) => {
    try {
      return evaluateCondition(taken(read(record)), comparator, dataType, compared, comparison2, options);
    } catch (error) {
      console.error('filter error:', error);
      return false;
    }
  };
}

const readField = (fieldId: string, dataType: DataType) => {
  const key = dataType === dataTypes.LIST ? valueKey(fieldId) : fieldId;
  return (record: DataRecord) => record[key];
};

/** Inside a filter the record that is tested stands for the row. */
function readBound(field: Value, source: BindingSource, context: Context, evaluate: Evaluate) {
  const listIds = getSources(field).flatMap(source => (isRow(source) ? (source.selector!.listObjectId ?? []) : []));
  const row = { listIds, datasourceId: source.datasourceId, tableId: tableKeyOf(source), outer: context.row };
  return ({ id }: DataRecord) => evaluate(field, { ...context, row: { ...row, id } });
}

const builtIn: { readonly [fieldId: string]: DataType } = { id: dataTypes.NUMBER, created_at: dataTypes.DATE, updated_at: dataTypes.DATE };

/** The type of the field that a condition tests. */
export function getDataType({ fieldId }: Pick<FilterCondition, 'fieldId'>, { datasourceId, tableId }: BindingSource, { services }: Context): DataType {
  if (typeof fieldId !== 'string') return getBindingDataType(fieldId);
  const type = services.getDatasources()[datasourceId!]?.tables?.[tableId!]?.fields[fieldId]?.type;
  if (typeof type === 'object') return type.type === 'belongsTo' ? dataTypes.OBJECT : dataTypes.LIST;
  return type ?? builtIn[fieldId] ?? dataTypes.TEXT;
}

/** What the server calls a field of the listed records, or of the record that they belong to. It knows no others. */
const getColumnField = remembered((field: Exclude<FilterCondition['fieldId'], string>): ColumnField | undefined => {
  const source = field.source;
  if (!isSource(source) || !source.source || (source.type !== sourceTypes.FIELD && !isRelation(source))) return undefined;
  const { fieldId: id = '', dataType, source: record } = source;
  if (isRow(record)) return id;
  const isOwner = record.type === sourceTypes.BELONGS_TO && record.source && isRow(record.source);
  return isOwner ? { targetTable: record.tableId!, mainFieldId: record.fieldId!, id, dataType } : undefined;
});
const columnOf = ({ fieldId }: FilterCondition) => (typeof fieldId === 'string' ? fieldId : getColumnField(fieldId));

/**
 * Whether the server tests a condition of a list that it is asked for. It knows nothing of the rows around an object on the screen.
 * In the filter of a list of students
 *
 *     the name contains "an"            is tested by the server, and again by the device: whoever is renamed leaves the list at once
 *     the classes contain a given one   is left to the server: the classes of each student needn't come along
 *     the size is that of the row       is tested by the device alone
 */
export const isTestedByServer = remembered(
  (condition: FilterCondition) => columnOf(condition) !== undefined && !getComparisons(condition).flatMap(getSources).some(isRow),
);

/** Whether the server's test of a condition is enough: nothing on the device changes which records are linked. */
export const isLeftToServer = (condition: FilterCondition, source: BindingSource, context: Context) =>
  isTestedByServer(condition) && getDataType(condition, source, context) === dataTypes.LIST;

/** Whether the server can count a list by itself: it has to know all that narrows it. */
export const canServerCount = remembered(
  (list: BindingSource) => isRequestedList(list) && getLimit(list) === null && getGroups(list.options?.filter).flat().every(isTestedByServer),
);

/** Whether a table can fetch its rows page by page. Those that the device leaves out would be missing from the pages. */
export const isPageable = ({ dataBinding }: Pick<ObjectDefinition, 'dataBinding'>) => isSource(dataBinding?.source) && canServerCount(dataBinding.source);

/**
 * What narrows a list and may change while it shows: what the user has typed and picked, and the values of other records that the server
 * compares with. A choice that outlives its screen is kept in one.
 */
export function getAnswers(list: BindingSource, context: Context, evaluate: Evaluate): string {
  const inputs = getListInputs(list).flatMap(getSources).map(getInputOf);
  const typed = inputs.map(objectId => typeof objectId === 'string' && getTypedValue({ objectId }, context));
  const compared = getGroups(list.options?.filter).flat().filter(isTestedByServer).flatMap(getComparisons).flatMap(getSources);
  const held = compared.filter(({ type }) => type === sourceTypes.FIELD).map(source => evaluate(source, context));
  return JSON.stringify([...typed, ...held].filter(value => value || value === 0));
}

/** The filter as the server gets it. */
export function buildColumnFilter(groups: Groups, source: BindingSource, context: Context): string {
  const sent = groups.map(group => group.map(comparison => encode(comparison, getDataType(comparison.condition, source, context))));
  // One alternative that lets everything pass makes the others idle.
  if (sent.some(group => !group.length)) return '';
  return encodeColumnFilter([...new Map(sent.map(group => [JSON.stringify(group), group])).values()]);
}

/** Which day it is here at some time, and when a day begins, the server can't know. */
const writers: { readonly [type in DataType]?: (value: unknown) => string | undefined } = {
  [dataTypes.DATE]: value => toDate(value)?.toISOString(),
  [dataTypes.DATE_ONLY]: getDateStringFromISO,
};

function encode({ condition, comparison, comparison2, options }: Comparison, dataType: DataType): ColumnCondition {
  const { comparator = comparators.EQUALS } = condition;
  const field = columnOf(condition)!;
  if ((comparator === comparators.TRUE || comparator === comparators.FALSE) && isMissing(comparison)) return { value: comparator, type: comparator, field };
  // A part of a date is no date.
  const write = (value: unknown) => (comparator === comparators.CONTAINS ? value : (writers[dataType]?.(value) ?? value));
  const isDistance = comparator === comparators.DISTANCE_LESS_THAN || comparator === comparators.DISTANCE_GREATER_THAN;
  return {
    field,
    ...(isDistance && { options: { radiusKms: asKilometers(options.radius, options.unit) } }),
    value: write(comparison) ?? '',
    type: comparator,
    ...(!isMissing(comparison2) && { value2: write(comparison2) }),
  };
}
