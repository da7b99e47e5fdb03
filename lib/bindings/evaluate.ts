import { getPayload } from '../data/authSlice.ts';
import { getCollection, getCollectionAnswers, getIsCollectionAggregate } from '../data/dataSlice.ts';
import { tableKeyOf } from '../data/heldRecords.ts';
import { getBinding } from '../data/standpoint.ts';
import type { DataRecord, Id } from '../data/state.ts';
import {
  type Binding,
  type BindingSource,
  dataTypes,
  type FileBinding,
  type Format,
  type Formula,
  type ImageBinding,
  sourceTypes,
  type Test,
  type Value,
} from '../definition/binding.ts';
import { countKey, valueKey } from '../definition/query.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import { getAggregateValue } from './aggregates.ts';
import { evaluateCondition } from './conditions.ts';
import type { Context } from './context.ts';
import { getDateSourceValue } from './dates.ts';
import { getFieldValue, idOf } from './fields.ts';
import { applyFilter, canServerCount, evaluateFilters, getAnswers } from './filters.ts';
import { formatValue } from './formats.ts';
import { evaluateFormula } from './formulas.ts';
import { getFileURL, getImageURL } from './images.ts';
import { getTypedValue } from './inputs.ts';
import { getOwnParams } from './params.ts';
import { hasSelector, select } from './selectors.ts';
import { applySort } from './sort.ts';
import { getBase, getBindingDataType, getGroups, getLimit, isBinding, isList, isRequestedList, isRow, isSource, remembered } from './sources.ts';

/** The value of anything that a definition can say. A missing record or field makes it `undefined`, and no error. */
export function getBindingValue(value: Value, context: Context, isAction = context.isAction, format?: Format): unknown {
  if (isAction !== context.isAction) return getBindingValue(value, { ...context, isAction }, isAction, format);
  if (!value || typeof value !== 'object') return value;
  if (isBinding(value)) return getBoundValue(value, { ...context, objectId: value.id });
  if (isSource(value)) return formatValue(read(value, { ...context, objectId: undefined }), format, context);
  return Array.isArray(value) ? getText(value, context) : wrappers[(value as ImageBinding).type]?.(value as never, context, format);
}
export const evaluateBinding = (binding: Value, context: Context) => getBindingValue(binding, context);

/** The main value of an object. The records that it shows were fetched under the object's id. */
export const getObjectBinding = ({ id, dataBinding }: Pick<ObjectDefinition, 'id' | 'dataBinding'>, context: Context): unknown =>
  dataBinding && getBoundValue(dataBinding, { ...context, objectId: id });

const getBoundValue = ({ source, format }: Binding, context: Context) =>
  isSource(source) ? formatValue(read(source, context), format, context) : getBindingValue(source, context, context.isAction, format);

/** The records that a list shows, by their ids: a list that holds no more than these isn't drawn again for one changed record. */
export function getListIds(object: Pick<ObjectDefinition, 'id' | 'dataBinding'>, context: Context): readonly Id[] | undefined {
  const records = getObjectBinding(object, context);
  return Array.isArray(records) ? records.map((record: DataRecord) => record.id) : undefined;
}

const isPresent = (part: unknown) => Boolean(part) || part === 0;

/** What has no value leaves no trace in a text; a number always shows. An action writes a file as it is, if nothing else stands there. */
function getText(parts: readonly Value[], context: Context): unknown {
  const present = parts.map(part => getBindingValue(part, context)).filter(isPresent);
  return context.isAction && present.length === 1 && typeof present[0] === 'object' ? present[0] : present.join('');
}

const wrappers: { readonly [type: string]: (wrapper: never, context: Context, format?: Format) => unknown } = {
  imageBinding({ imageType, filename1x, binding, options }: ImageBinding, context) {
    if (imageType === 'uploaded' && filename1x) return filename1x;
    const parts = binding?.source;
    const { placeholderImageEnabled, placeholderImage } = options ?? {};
    // An address with a gap leads nowhere.
    if (Array.isArray(parts) && placeholderImageEnabled && placeholderImage && parts.some(part => (getBindingValue(part, context) ?? null) === null)) {
      const asset = context.services.getAssetURL(placeholderImage);
      return typeof asset === 'number' ? undefined : asset;
    }
    return getBindingValue(binding, context);
  },
  fileBinding({ fileType, filename1x, binding }: FileBinding, context) {
    return fileType === 'uploaded' && filename1x ? filename1x : getBindingValue(binding, context);
  },
  formula: (formula: Formula, context, format) => formatValue(evaluateFormula(formula, context, getBindingValue), formula.format ?? format, context),
};

type Read = (source: BindingSource, context: Context) => unknown;

/** The value of a source as it is stored. */
const read: Read = (source, context) => (isRequestedList(source) ? getList(source, context) : sources[source.type]?.(source, context));

const sources: { readonly [type: string]: Read } = {
  [sourceTypes.DATA]: getRecord,
  [sourceTypes.FIELD]: getField,
  [sourceTypes.API_FIELD]: getField,
  [sourceTypes.BELONGS_TO]: getRelated,
  [sourceTypes.HAS_MANY]: getRelated,
  [sourceTypes.MANY_TO_MANY]: getRelated,
  [sourceTypes.COUNT]: getAggregate,
  [sourceTypes.MIN]: getAggregate,
  [sourceTypes.MAX]: getAggregate,
  [sourceTypes.MIN_MAX]: getAggregate,
  [sourceTypes.SUM]: getAggregate,
  [sourceTypes.AVERAGE]: getAggregate,
  [sourceTypes.AUTOSAVE](source, context) {
    const list = source.source && getRelated(source.source, context);
    const id = idOf(getReference(source.value, context));
    return Array.isArray(list) && list.some((record: DataRecord) => String(record.id) === String(id));
  },
  [sourceTypes.INPUT]: getTypedValue,
  [sourceTypes.DATETIME]: getDateSourceValue,
  [sourceTypes.PARAM](source, context) {
    const param = context.route.params[source.paramId!];
    return source.dataType === dataTypes.OBJECT ? getExpected(tableKeyOf(source), param as Id, context) : param;
  },
  [sourceTypes.CUSTOM_ACTION]: ({ customActionId, key }, { run }) => run?.getCustomActionOutput(customActionId!, key!),
  [sourceTypes.ACTION_ARGUMENT]: ({ argumentIndex }, { run }) => run?.getActionArguments?.(argumentIndex!),
  [sourceTypes.EXTERNAL_USERS_ID]: (source, context) => getSession(source, context)?.id,
  [sourceTypes.EXTERNAL_USERS_TOKEN]: (source, context) => getSession(source, context)?.authToken,
  [sourceTypes.DEVICE_LOCATION](source, context) {
    const place = context.read(state => state.location.deviceLocation);
    return source.fieldId ? place?.[source.fieldId] || (source.fieldId === 'name' ? place?.fullAddress : undefined) : place;
  },
};

const getSession = ({ datasourceId }: BindingSource, context: Context) => getPayload(context.read(state => state.auth.tokens[datasourceId!]));

const getHeld = (tableKey: string, id: Id | null | undefined, context: Context): DataRecord | undefined =>
  id === undefined || id === null ? undefined : context.read(({ data }) => data.tables[tableKey]?.[id]);
/** For a value that needs more of a record than its id. */
function getExpected(tableKey: string, id: Id | null | undefined, context: Context): DataRecord | undefined {
  const record = getHeld(tableKey, id, context);
  if (!record && id !== undefined && id !== null) context.onMissing?.();
  return record;
}
const isTableHeld = (tableKey: string, context: Context) => context.read(({ data }) => tableKey in data.tables);

function getRecord(source: BindingSource, context: Context): unknown {
  if (isRow(source)) return getBinding(context, source.selector!.listObjectId, context.read);
  const id = hasSelector(source) ? (select(source, context) ?? undefined) : undefined;
  // Before any record of the table has arrived, only the id is known.
  return getExpected(tableKeyOf(source), id, context) ?? (id === undefined || isTableHeld(tableKeyOf(source), context) ? undefined : { id });
}

function getField(source: BindingSource, context: Context): unknown {
  // Known before the record has arrived.
  if (source.fieldId === 'id' && source.source && hasSelector(source.source)) return select(source.source, context) ?? undefined;
  const parent = source.source && read(source.source, context);
  const found = (Array.isArray(parent) ? parent[0] : parent) as DataRecord | Id | undefined;
  if (source.fieldId === 'id') return idOf(found);
  const record = typeof found === 'object' ? found : getExpected(tableKeyOf(source.source!), found, context);
  const value = getFieldValue(record, source.fieldId === 'url' && (source.uri || record?.uri) ? 'uri' : source.fieldId);
  if (!source.isUploadURL) return value;
  return (source.source?.dataType === dataTypes.IMAGE ? getImageURL : getFileURL)(value, context.services);
}

/** What came along with a reply may be older than what the store has by now. */
function getRelated(source: BindingSource, context: Context): unknown {
  const { fieldId = '', tableId = '' } = source;
  const parent = source.source && read(source.source, context);
  const parents = (Array.isArray(parent) ? parent : parent ? [parent] : []) as readonly DataRecord[];
  // Of a record beyond reach only the id is known.
  const isTold = parents.every(parent => typeof parent === 'object' && (valueKey(fieldId) in parent || fieldId in parent));
  if (!isTold) context.onMissing?.();
  const related = parents.flatMap(parent => (parent[valueKey(fieldId)] ?? parent[fieldId] ?? []) as DataRecord | Id | readonly DataRecord[]);
  if (!isList(source)) {
    const [record] = related;
    return getHeld(tableId, idOf(record), context) ?? (isTableHeld(tableId, context) ? idOf(record) : record);
  }
  if (!parents.length || !isTold) return undefined;
  const table = context.read(({ data }) => data.tables[tableId]);
  return getFilteredCollection([...new Set(related.flatMap(record => table?.[idOf(record)!] ?? []))], source, context);
}

/**
 * The id of a record, which is known before the record has arrived and is enough to compare with it or to point to it.
 * Any other value as it is.
 */
export function getReference(value: Value, context: Context): unknown {
  const named = isBinding(value) ? value.source : value;
  const source = isSource(named) && named.type === sourceTypes.FIELD && named.fieldId === 'id' ? named.source : named;
  if (!isSource(source) || isList(source)) return getBindingValue(value, context);
  if (hasSelector(source)) return select(source, context);
  return source.type === sourceTypes.BELONGS_TO ? idOf(getRelated(source, context)) : getBindingValue(value, context);
}

const unnamed = new Map<string, string>();
/**
 * What is read inside a text or a condition, without a binding around it, is fetched under an id of its own: by what it says, since an
 * object and the screen's table of actions each have a copy of it.
 */
export const getSourceId = remembered((source: BindingSource) => {
  const text = JSON.stringify(source);
  if (!unnamed.has(text)) unnamed.set(text, `source-${unnamed.size + 1}`);
  return unnamed.get(text)!;
});

function getList(source: BindingSource, context: Context): readonly DataRecord[] | undefined {
  const { objectId = getSourceId(source) } = context;
  const params = getOwnParams(context);
  const fetched = context.read(state => getCollection(state, objectId, params));
  const isOutdated = () => (context.read(state => getCollectionAnswers(state, objectId, params)) ?? '[]') !== getAnswers(source, context, getReference);
  if (fetched && context.onOutdated && isOutdated()) context.onOutdated();
  if (fetched && context.read(state => getIsCollectionAggregate(state, objectId, params))) return fetched;
  if (fetched || !isPossible(source, context)) return getFilteredCollection(fetched ?? [], source, context, true);
  context.onMissing?.();
  if (context.objectId !== undefined || source.type !== sourceTypes.DATA) return undefined;
  return getFilteredCollection(Object.values(context.read(({ data }) => data.tables[tableKeyOf(source)]) ?? {}), source, context);
}

/** Whether a list can hold any record. Without the record that it belongs to, or with a filter that nothing passes, it is empty and isn't asked for. */
function isPossible(source: BindingSource, context: Context): boolean {
  const base = getBase(source);
  if (hasSelector(base) && (select(base, context) ?? undefined) === undefined) return false;
  const groups = getGroups(source.options?.filter);
  return !groups.length || evaluateFilters(groups, context, getReference).length > 0;
}

function getFilteredCollection(list: readonly DataRecord[], source: BindingSource, context: Context, isFetched = false): readonly DataRecord[] {
  const kept = applyFilter(list, source, context, getReference, isFetched);
  const sorted = applySort(kept, source.sort, value => getBindingValue(value, context));
  return sorted.slice(0, getLimit(source) ?? undefined);
}

function getAggregate({ type, fieldId, source: list }: BindingSource, context: Context): unknown {
  if (!list) return undefined;
  // Where the device has to count, the records are kept under the list's own name: `wishFor` in `plan.ts`.
  const records = getCount(type, list, context) ?? read(list, canServerCount(list) ? context : { ...context, objectId: undefined });
  return getAggregateValue(records, type, fieldId, context.objectId);
}

/** The number that the server sent with a record, where nothing narrows the list. */
function getCount(type: string, list: BindingSource, context: Context): unknown {
  if (type !== sourceTypes.COUNT || !list.source || isRequestedList(list) || getGroups(list.options?.filter).length) return undefined;
  return getFieldValue(read(list.source, context), countKey(list.fieldId!));
}

/** Whether a value passes the test of a binding. */
export function getConditionValue(value: unknown, condition: Test & { readonly source?: Value }, context: Context): boolean {
  const { comparator, comparison, comparison2, comparatorOptions = {} } = condition;
  const options = Object.fromEntries(Object.entries(comparatorOptions).map(([name, option]) => [name, getBindingValue(option, context)]));
  const dataType = getBindingDataType(condition.source);
  return evaluateCondition(value, comparator, dataType, getReference(comparison, context), getReference(comparison2, context), options);
}
