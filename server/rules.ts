import type { DataRecord, Fields } from './database/records.ts';
import type { Sql } from './database/sql.ts';
import type { Table } from './database/tables.ts';

/** A change that somebody wants to make. */
export interface Write {
  readonly kind: 'create' | 'update' | 'delete';
  readonly table: Table;
  /** The record as whoever changes it reads it; none yet when it is created. */
  readonly before?: DataRecord;
  /** The fields that change. */
  readonly fields: Fields;
}

/** What somebody reads of a table. */
export interface Reading {
  readonly rows: Sql;
  /** Fields that are empty for them, except in the rows that the field's condition gives. */
  readonly hidden: ReadonlyMap<string, Sql>;
}

/** The rows in which somebody may make a change, and in words who may. */
interface Permission {
  readonly rows: Sql;
  readonly who: string;
}

export type Find = (tableId: string, id: unknown) => DataRecord | undefined;

/** Who may do what. `account` is the record of whoever is signed in, or of whoever is just signing up. */
export interface Rules {
  readonly reads: (table: Table, account: DataRecord) => Reading;
  /** The change needs every one of these permissions, for the record as it was and as it will be. */
  readonly writes: (write: Write, account: DataRecord) => readonly Permission[];
  /** Refuses impossible values, or gives the values with those that the server adds. Without an `account` somebody signs up. `find` reaches every record. */
  readonly complete: (write: Write, account: DataRecord | undefined, find: Find) => Fields;
  /** Refuses to make or remove a link between two records that has to stay as it is. */
  readonly link?: (relation: string, one: DataRecord, other: DataRecord) => void;
  /** Records out of reach that show themselves to whoever asks for this value of theirs, by table id. */
  readonly findable?: { readonly [tableId: string]: string };
  /** By table id: no two records agree in all of these fields. Whoever adds such a record again is given the one that is there. */
  readonly single?: { readonly [tableId: string]: readonly string[] };
  readonly sendsPushes: (account: DataRecord) => boolean;
  /** The rows of the people who get them. */
  readonly getsPushes: Sql;
}
