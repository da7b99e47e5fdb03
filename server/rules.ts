import type { DataRecord, Fields } from './database/records.ts';
import type { Sql } from './database/sql.ts';
import type { Table } from './database/tables.ts';

/** A change that somebody wants to make. */
export interface Write {
  readonly kind: 'create' | 'update' | 'delete';
  readonly table: Table;
  /** The record as it stands; none yet when it is created. */
  readonly before?: DataRecord;
  readonly fields: Fields;
}

/** Who may do what. `account` is the record of whoever is signed in; nobody else reaches anything. */
export interface Rules {
  /** The rows of a table that somebody sees, and nobody else's can be changed or linked. */
  readonly reach: (table: Table, account: DataRecord) => Sql;
  /** Refuses a write, or gives the values to be written. Without an account somebody signs up. `find` looks at any record. */
  readonly check: (write: Write, account: DataRecord | undefined, find: (tableId: string, id: unknown) => DataRecord | undefined) => Fields;
  /** Records beyond reach that show themselves to whoever knows this value of theirs, and the fields they show. */
  readonly findable?: { readonly [tableId: string]: { readonly by: string; readonly shows: readonly string[] } };
}
