import type { Read } from './remember.ts';
import type { Route } from './routes.ts';
import type { DataRecord, Id } from './state.ts';

/** Where something stands: the same object has another value on another route and in another row. */
export interface Standpoint {
  readonly route: Route;
  readonly row?: Row;
}

/** A record around an object: the row of a list or a table, an item of a library component. */
export interface Row {
  /** The ids under which bindings name the list: the object's, and its binding's where that has one of its own. */
  readonly listIds: readonly string[];
  readonly datasourceId?: string;
  readonly tableId: string;
  readonly id: Id;
  readonly index?: number;
  readonly outer?: Row;
}

/** The row that belongs to this list, however deep inside it the object stands. */
export const findRow = (row: Row | undefined, listId: string | undefined): Row | undefined =>
  !row || row.listIds.includes(listId!) ? row : findRow(row.outer, listId);

/** What a binding that names a list reads there: the record of the row of that list. */
export function getBinding({ row }: Standpoint, listId: string | undefined, read: Read): DataRecord | undefined {
  const found = findRow(row, listId);
  return found && read(state => state.data.tables[found.tableId]?.[found.id]);
}

/** The records around, as route params: datasource id, "." and table id → record id. The innermost wins. */
export const getBindings = (row?: Row): { readonly [key: string]: Id } =>
  row ? { ...getBindings(row.outer), [`${row.datasourceId}.${row.tableId}`]: row.id } : {};

/** The record ids of all rows around, outermost first. */
export const getBindingsList = (row?: Row): readonly Id[] => (row ? [...getBindingsList(row.outer), row.id] : []);

/** Under which the value of an input object is kept. */
export const inputIdOf = ({ row }: Standpoint, objectId: string) => [...getBindingsList(row), objectId].join('.');
