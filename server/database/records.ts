import type { ColumnFilter, RelationFilter } from '../../lib/definition/query.ts';
import type { Database } from './database.ts';
import { columnFilterCondition, everything, type Reach, relationCondition } from './filters.ts';
import { Later } from './later.ts';
import { Reply } from './reply.ts';
import { idsIn, join, named, type Sql, sql } from './sql.ts';
import { type Column, type List, type Pairs, type Table, type Tables, targetOf } from './tables.ts';
import { noUpkeep, type Upkeep } from './upkeep.ts';
import { kinds } from './values.ts';

export type DataRecord = { readonly id: number; readonly [field: string]: unknown };
/** Values by field id. A many-to-many field takes the ids of its records. */
export type Fields = { readonly [fieldId: string]: unknown };
/** What is wrong with single fields, by field id: sentences for a person. */
export type Faults = { readonly [fieldId: string]: string };

export interface ListRequest {
  readonly filter?: RelationFilter;
  readonly columnFilter?: ColumnFilter;
  /** A field id, "-" in front for descending. */
  readonly sort?: string;
  /** The point from which a sort by a place measures. */
  readonly reference?: { readonly latitude: number; readonly longitude: number };
  readonly limit?: number;
  readonly offset?: number;
  /** Relation fields to answer with their records; after a "." a relation of those records. */
  readonly includes?: readonly string[];
  /** Relation fields to answer with the number of their records; after a "." a relation of those records, which then come along. */
  readonly counts?: readonly string[];
}

/** Of a value, in characters. Lists bring them all along: a few endless names would keep every phone waiting. Nor are there so many ids to link. */
export const LONGEST = 50_000;

let latest = 0;
/** No two writes share a time: a changed record shows that it has changed. */
const now = () => new Date((latest = Math.max(Date.now(), latest + 1))).toISOString();

/** The records of one datasource. */
export class Records {
  readonly database: Database;
  readonly tables: Tables;
  readonly datasourceId: string;
  readonly later: Later;
  readonly #upkeep: Upkeep;

  constructor(database: Database, tables: Tables, datasourceId: string, upkeep = noUpkeep) {
    this.database = database;
    this.tables = tables;
    this.datasourceId = datasourceId;
    this.#upkeep = upkeep;
    this.later = new Later(this, upkeep.later);
  }

  find(table: Table, id: number, reach: Reach, includes: readonly string[] = []): DataRecord | undefined {
    return new Reply(this, reach).tell(table, sql`SELECT * FROM ${reach.rows(table)} WHERE id = ${id}`, { includes })[0];
  }

  /** Refuses a reply that grows longer than so many characters. */
  list(table: Table, request: ListRequest, reach: Reach, longest?: number): DataRecord[] {
    const { limit = -1, offset = 0 } = request;
    const query = sql`SELECT * FROM ${this.asked(table, request, reach)} ORDER BY ${this.#order(table, request)} LIMIT ${limit} OFFSET ${offset}`;
    return new Reply(this, reach, longest).tell(table, query, request);
  }

  /** The rows that a request asks for, to select from. */
  asked(table: Table, { filter, columnFilter = [] }: ListRequest, reach: Reach): Sql {
    const conditions = [columnFilterCondition(this.tables, table, columnFilter, reach)];
    if (filter) conditions.push(relationCondition(this.tables, table, filter, reach));
    return sql`${reach.rows(table)} AS ${table.name} WHERE ${join(conditions, ' AND ')}`;
  }

  #order(table: Table, request: ListRequest): Sql {
    const { sort = '', reference } = request;
    const descending = sort.startsWith('-');
    const column = table.columns.get(descending ? sort.slice(1) : sort);
    const direction = descending ? sql`DESC` : sql`ASC`;
    const usual = join(table.order, ', ');
    if (!column || column.type === 'password') return usual;
    if (column.type === 'location' && reference)
      return sql`coalesce(kilometers(${column.name}, ${reference.latitude}, ${reference.longitude}), -1) ${direction}, ${usual}`;
    const keys = [column.type === 'text' ? sql`sortKey(${column.name}) ${direction}` : sql`${column.name} ${direction}`, ...table.order];
    const owner = ownerIn(table, request);
    if (owner) this.database.index(table, [owner.name, ...keys]);
    return join(keys, ', ');
  }

  /** Selects the records in a list of each of these, as pairs of `owner` and `other`. */
  links(table: Table, list: List, records: readonly DataRecord[], reach: Reach): Sql {
    const owners = idsIn(records.map(record => record.id));
    const others = reach.rows(this.tables.get(list.to)!);
    const { id, pairs } = list;
    return pairs
      ? sql`SELECT ${pairs.near} AS owner, ${pairs.far} AS other FROM ${reach.links(table, list)} AS ${pairs.name} WHERE ${pairs.near} IN (${owners})
          AND EXISTS (SELECT 1 FROM ${others} WHERE id = ${pairs.name}.${pairs.far}) ORDER BY other`
      : sql`SELECT ${named(id)} AS owner, id AS other FROM ${others} WHERE ${named(id)} IN (${owners}) ORDER BY other`;
  }

  /** What is wrong with these values for this table. */
  faults(table: Table, fields: Fields, longest = LONGEST): Faults {
    // Without a prototype a field named "__proto__" is one like any other.
    const faults: { [fieldId: string]: string } = Object.create(null);
    for (const [id, value] of Object.entries(fields)) {
      const column = table.columns.get(id);
      const kept = column && stored(column, value);
      if (!column && !table.lists.get(id)?.pairs) faults[id] = `${table.label} has no field "${id}" to write.`;
      else if (column && kept === undefined) faults[id] = `${column.label} must be ${kinds[column.type].expected}.`;
      else if (String(kept ?? value).length > longest) faults[id] = `${column?.label ?? 'This list'} is too long.`;
    }
    return faults;
  }

  /** The values as a record will tell them: 5 for "5", true for 1. Those with faults must be out. */
  clean = (table: Table, fields: Fields): Fields =>
    Object.fromEntries(
      Object.entries(fields).map(([id, value]) => {
        const column = table.columns.get(id);
        const kept = column && stored(column, value);
        return [id, column ? (kept === null || kept === undefined ? null : kinds[column.type].read(kept)) : idsOf(value)];
      }),
    );

  create(table: Table, fields: Fields): number {
    const time = now();
    const { columns, links } = split(table, { created_at: time, updated_at: time, ...this.#derive(table, fields) });
    const names = join(
      columns.map(([column]) => column.name),
      ', ',
    );
    const values = join(
      columns.map(([, value]) => sql`${value}`),
      ', ',
    );
    const id = Number(this.database.run(sql`INSERT INTO ${table.name} (${names}) VALUES (${values})`).lastInsertRowid);
    for (const [pairs, others] of links) for (const other of others) this.link(pairs, id, other);
    this.#upkeep.added[table.id]?.(id, this, fields);
    return id;
  }

  #derive = (table: Table, fields: Fields) => this.#upkeep.derived[table.id]?.(fields) ?? fields;

  #row = (table: Table, id: number) => this.database.get(sql`SELECT * FROM ${table.name} WHERE id = ${id}`);

  update(table: Table, id: number, fields: Fields) {
    const { columns, links } = split(table, this.#derive(table, fields));
    // Devices keep the latest that they know of a record. So its time never goes back, though the clock may.
    const time = sql`max(${now()}, strftime('%Y-%m-%dT%H:%M:%fZ', updated_at, '+0.001 seconds'))`;
    const changes = join([sql`updated_at = ${time}`, ...columns.map(([column, value]) => sql`${column.name} = ${value}`)], ', ');
    const follow = this.#upkeep.changed[table.id];
    const before = follow && this.#row(table, id);
    this.database.run(sql`UPDATE ${table.name} SET ${changes} WHERE id = ${id}`);
    for (const [pairs, others] of links) {
      this.database.run(sql`DELETE FROM ${pairs.name} WHERE ${pairs.near} = ${id}`);
      for (const other of others) this.link(pairs, id, other);
    }
    if (!before) return;
    const changed = columns.filter(([column, value]) => value !== before[column.id]);
    follow(id, this, Object.fromEntries(changed.map(([column]) => [column.id, before[column.id]])));
  }

  delete(table: Table, id: number) {
    const leave = this.#upkeep.removed[table.id];
    const last = leave && this.#row(table, id);
    if (last) leave(id, this, last);
    for (const [fieldId, fate] of Object.entries(this.#upkeep.deleted[table.id] ?? {})) {
      const to = this.tables.get(targetOf(table, fieldId)!)!;
      for (const other of this.linked(table, fieldId, id)) fate === 'goes' ? this.delete(to, other) : this.update(to, other, fate);
    }
    this.database.run(sql`DELETE FROM ${table.name} WHERE id = ${id}`);
  }

  /** The ids of the records that a relation field of a record leads to. */
  linked(table: Table, fieldId: string, id: number, reach = everything): number[] {
    const list = table.lists.get(fieldId);
    const found = list
      ? this.links(table, list, [{ id }], reach)
      : sql`SELECT ${named(fieldId)} AS other FROM ${reach.rows(table)} WHERE id = ${id} AND ${named(fieldId)} IS NOT NULL`;
    return this.database.all(found).map(row => row.other as number);
  }

  link(pairs: Pairs, id: number, other: number) {
    this.database.run(sql`INSERT OR IGNORE INTO ${pairs.name} (${pairs.near}, ${pairs.far}) VALUES (${id}, ${other})`);
  }

  unlink(pairs: Pairs, id: number, other: number) {
    this.database.run(sql`DELETE FROM ${pairs.name} WHERE ${pairs.near} = ${id} AND ${pairs.far} = ${other}`);
  }
}

/** The relation by which a request asks for the records of one owner. */
function ownerIn(table: Table, { filter, columnFilter = [] }: ListRequest): Column | undefined {
  const same = (columnFilter[0] ?? []).filter(({ type, field }) => type === '==' && (typeof field === 'string' || field.id === 'id'));
  const fields = filter ? [filter.fieldId] : same.map(({ field }) => (typeof field === 'string' ? field : field.mainFieldId));
  return fields.map(id => table.columns.get(id)).find(column => column?.to);
}

const idsOf = (value: unknown) => [value ?? []].flat().map(Number);
const stored = ({ type }: Column, value: unknown) => (value === null || value === undefined || value === '' ? null : kinds[type].write(value));

function split(table: Table, fields: Fields) {
  const columns: (readonly [Column, string | number | null])[] = [];
  const links: (readonly [Pairs, readonly number[]])[] = [];
  for (const [id, value] of Object.entries(fields)) {
    const column = table.columns.get(id);
    if (column) columns.push([column, stored(column, value) ?? null]);
    else links.push([table.lists.get(id)!.pairs!, idsOf(value)]);
  }
  return { columns, links };
}
