import { countKey, valueKey } from '../definition/query.ts';
import { equal } from './equal.ts';
import type { Change, DataRecord, DataState, Id } from './state.ts';

type Fields = { readonly [field: string]: unknown };
type Changed = DataState['changed'][string];

/** Where a datasource's records of one kind are kept. */
export const tableKeyOf = ({ tableId, collectionId }: { readonly tableId?: string; readonly collectionId?: string }) => (tableId ?? collectionId)!;

const nameOf = (tableKey: string, id: Id) => `${tableKey}.${id}`;

/** Stores what the server sent, together with the related records in it. */
export function receive(data: DataState, tableKey: string, records: readonly DataRecord[]): DataState {
  const draft = new Draft(data);
  for (const record of records) draft.receive(tableKey, record);
  return draft.finish();
}

/** Shows a change before the server has confirmed it. */
export function apply(data: DataState, change: Change): DataState {
  const { tableId, objectId } = change;
  const { record = data.tables[tableId]?.[objectId], changes = [] } = data.changed[nameOf(tableId, objectId)] ?? {};
  return changes.some(({ id }) => id === change.id) ? data : withChanged(data, change, { record, changes: [...changes, change] });
}

/** The server has answered: what it has is shown, under the changes that still wait. */
export function drop(data: DataState, change: Change): DataState {
  const held = data.changed[nameOf(change.tableId, change.objectId)];
  return held ? withChanged(data, change, { ...held, changes: held.changes.filter(({ id }) => id !== change.id) }) : data;
}

export function remove(data: DataState, tableKey: string, id: Id): DataState {
  if (!(nameOf(tableKey, id) in data.changed) && !data.tables[tableKey]?.[id]) return data;
  const { [nameOf(tableKey, id)]: _, ...changed } = data.changed;
  const draft = new Draft({ ...data, changed });
  draft.set(tableKey, id, undefined);
  return draft.finish();
}

function withChanged(data: DataState, { tableId, objectId }: Change, next: Changed): DataState {
  const { [nameOf(tableId, objectId)]: _, ...others } = data.changed;
  const draft = new Draft({ ...data, changed: next.changes.length ? { ...others, [nameOf(tableId, objectId)]: next } : others });
  draft.set(tableId, objectId, shown(next));
  return draft.finish();
}

/** Without a record there is nothing to change: half a record would show as an empty one. */
const shown = ({ record, changes }: Changed) =>
  changes.reduce<DataRecord | undefined>(
    (before, { kind, object, updatedAt }) => (before && kind === 'update' ? merge(before, { ...object, updated_at: updatedAt }) : undefined),
    record,
  );

/** Fields that the reply leaves out keep their values. Only where a relation has changed, its related records and their number are forgotten. */
function merge(held: DataRecord, received: Fields): DataRecord {
  const merged: { id: Id; [field: string]: unknown } = { ...held };
  let changed = false;
  const forget = (key: string) => {
    if (key in received || !(key in merged)) return;
    changed = true;
    delete merged[key];
  };
  for (const [field, value] of Object.entries(received)) {
    // With the related records themselves here, the number of them that came with an earlier reply is out of date.
    if (field.endsWith(valueKey(''))) forget(countKey(field.slice(0, -valueKey('').length)));
    if (field in held && equal(held[field], value)) continue;
    changed = true;
    merged[field] = value;
    for (const related of [valueKey(field), countKey(field)]) forget(related);
  }
  return changed ? merged : held;
}

/** A reply may be overtaken by a later one, which knows better. */
const newer = (held: DataRecord | undefined, received: DataRecord) =>
  !held ? received : (received.updated_at as string) < (held.updated_at as string) ? held : merge(held, received);

/** Copies a table once, however many of its records change, and only if one does. */
class Draft {
  readonly #data: DataState;
  readonly #tables: { [tableKey: string]: { [id: string]: DataRecord } } = {};
  readonly #changed: { [name: string]: Changed } = {};

  constructor(data: DataState) {
    this.#data = data;
  }

  receive(tableKey: string, record: DataRecord) {
    const { id } = record;
    for (const related of Object.values(record).flat() as (DataRecord | null | undefined)[])
      if (related?._meta?.tableId) this.receive(related._meta.tableId, related);
    const name = nameOf(tableKey, id);
    const held = this.#changed[name] ?? this.#data.changed[name];
    if (!held) return this.set(tableKey, id, newer(this.#get(tableKey, id), record));
    const next = { ...held, record: newer(held.record, record) };
    this.#changed[name] = next;
    this.set(tableKey, id, shown(next));
  }

  set(tableKey: string, id: Id, record: DataRecord | undefined) {
    if (this.#get(tableKey, id) === record) return;
    const table = (this.#tables[tableKey] ??= { ...this.#data.tables[tableKey] });
    if (record) table[id] = record;
    else delete table[id];
  }

  #get = (tableKey: string, id: Id) => (this.#tables[tableKey] ?? this.#data.tables[tableKey])?.[id];

  finish(): DataState {
    const { tables, changed } = this.#data;
    const isSame = !Object.keys(this.#tables).length && !Object.keys(this.#changed).length;
    return isSame ? this.#data : { ...this.#data, tables: { ...tables, ...this.#tables }, changed: { ...changed, ...this.#changed } };
  }
}
