import type { Read } from './remember.ts';
import type { Route } from './routes.ts';
import type { DataRecord, Id } from './state.ts';

/** Where an object stands: on another route, or in another row, the same object has another value. */
export interface Standpoint {
  readonly route: Route;
  readonly row?: Row;
}

/** A record around an object: the row of a list or a table, an item of a library component. */
export interface Row {
  /** Bindings name the list by the id of its object, or by the id of its binding. */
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

/** The record that a binding to a list reads inside a row of that list. */
export function getBinding({ row }: Standpoint, listId: string | undefined, read: Read): DataRecord | undefined {
  const found = findRow(row, listId);
  return found && read(state => state.data.tables[found.tableId]?.[found.id]);
}

/** The records around, as route params: datasource id, "." and table id → record id. The innermost wins. */
export const getBindings = (row?: Row): { readonly [key: string]: Id } =>
  row ? { ...getBindings(row.outer), [`${row.datasourceId}.${row.tableId}`]: row.id } : {};

/** The record ids of all rows around, outermost first. */
export const getBindingsList = (row?: Row): readonly Id[] => (row ? [...getBindingsList(row.outer), row.id] : []);

/** The id under which the value of an input object is kept. */
export const inputIdOf = ({ row }: Standpoint, objectId: string) => [...getBindingsList(row), objectId].join('.');
