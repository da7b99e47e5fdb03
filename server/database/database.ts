import { accessSync, constants } from 'node:fs';
import { DatabaseSync, type SQLOutputValue, type StatementSync } from 'node:sqlite';
import { kilometersBetweenLocations } from '../../lib/definition/distance.ts';
import { fold, toSortKey } from '../../lib/definition/texts.ts';
import { Refusal } from '../refusal.ts';
import { join, named, Sql, sql } from './sql.ts';
import { builtIns, type Column, type Table, type Tables } from './tables.ts';
import { kinds } from './values.ts';

export type Row = { readonly [column: string]: SQLOutputValue };

/** Indexes hold texts as `toSortKey` made them. Whoever changes that rule counts this up, and the indexes are made anew. */
const SORTING = 2;

/** In milliseconds. While somebody searches texts, everybody else waits. A whole studio's take some hundredths of that. */
const PATIENCE = 2000;

/** One file, one connection. Statements are kept by their text. */
export class Database {
  readonly #connection: DatabaseSync;
  readonly #statements = new Map<string, StatementSync>();
  readonly #indexes = new Set<string>();
  #inTransaction = false;
  #askedAt = 0;

  constructor(file: string) {
    this.#connection = new DatabaseSync(file, { timeout: 5000 });
    // SQLite also opens what may only be read, such as another user's file. Then nobody could even sign in.
    accessSync(file, constants.W_OK);
    this.#connection.exec('PRAGMA journal_mode = WAL');
    for (const [name, change] of Object.entries({ folded: fold, sortKey: toSortKey }))
      this.#connection.function(name, { deterministic: true }, text => {
        if (performance.now() - this.#askedAt > PATIENCE) throw new Refusal(413, 'This is too much at once.');
        return text === null ? null : change(String(text));
      });
    this.#connection.function('kilometers', { deterministic: true }, (place, latitude, longitude) => {
      const coordinates = place === null ? undefined : JSON.parse(String(place)).coordinates;
      return coordinates ? kilometersBetweenLocations(coordinates, { latitude: Number(latitude), longitude: Number(longitude) }) : null;
    });
    if (this.isNew || this.#version === SORTING) return;
    this.#order('REINDEX');
    this.markFilled();
  }

  #prepare({ text }: Sql) {
    this.#askedAt = performance.now();
    if (this.#statements.size > 1000) this.#statements.clear();
    let statement = this.#statements.get(text);
    if (!statement) this.#statements.set(text, (statement = this.#connection.prepare(text)));
    return statement;
  }

  all = (query: Sql) => this.#prepare(query).all(...query.values) as Row[];
  get = (query: Sql) => this.#prepare(query).get(...query.values) as Row | undefined;
  run = (statement: Sql) => this.#prepare(statement).run(...statement.values);
  /** One after the other, as they are asked for. */
  *each(query: Sql): Iterable<Row> {
    try {
      yield* this.#prepare(query).iterate(...query.values) as Iterable<Row>;
    } catch (error) {
      // A statement that failed on the way would fail again whoever uses it next.
      this.#statements.delete(query.text);
      throw error;
    }
  }

  /** All or nothing, also when the process dies on the way. */
  transaction<T>(work: () => T): T {
    if (this.#inTransaction) return work();
    this.#connection.exec('BEGIN IMMEDIATE');
    this.#inTransaction = true;
    try {
      const result = work();
      this.#connection.exec('COMMIT');
      return result;
    } catch (error) {
      if (this.#connection.isTransaction) this.#connection.exec('ROLLBACK');
      throw error;
    } finally {
      this.#inTransaction = false;
    }
  }

  get #version() {
    return this.get(sql`PRAGMA user_version`)!.user_version;
  }
  /** Until the first records are in. */
  get isNew() {
    return this.#version === 0;
  }
  markFilled = () => this.#connection.exec(`PRAGMA user_version = ${SORTING}`);

  /** Made when a list first asks for this order, so no screen needs to announce what it sorts by. */
  index(table: Table, columns: readonly Sql[]) {
    const name = [table.id, ...columns.map(column => column.text)].join(' ');
    if (this.#indexes.has(name)) return;
    this.#order(sql`CREATE INDEX IF NOT EXISTS ${named(name)} ON ${table.name} (${join(columns, ', ')})`.text);
    this.#indexes.add(name);
  }

  /** Makes indexes, and never gives up: without them every list would take as long. */
  #order(statement: string) {
    this.#askedAt = Number.POSITIVE_INFINITY;
    this.#connection.exec(statement);
  }

  close = () => this.#connection.close();
}

const definitionOf = ({ name, type, to }: Column) =>
  to ? sql`${name} INTEGER REFERENCES ${named(to)} (id) ON DELETE SET NULL DEFERRABLE INITIALLY DEFERRED` : sql`${name} ${new Sql(kinds[type].column)}`;
const builtInColumns = sql`id INTEGER PRIMARY KEY AUTOINCREMENT, created_at TEXT NOT NULL, updated_at TEXT NOT NULL`;

/** Makes the tables that the file lacks, and the columns that its tables lack. What is there stays. */
export function createTables(database: Database, tables: Tables) {
  database.transaction(() => {
    database.run(
      sql`CREATE TABLE IF NOT EXISTS "server creations" (key TEXT, by INTEGER, "table" TEXT, record INTEGER, PRIMARY KEY (key, by, "table")) WITHOUT ROWID`,
    );
    database.run(sql`CREATE TABLE IF NOT EXISTS "server work" ("table" TEXT, record INTEGER, PRIMARY KEY ("table", record)) WITHOUT ROWID`);
    for (const table of tables.values()) {
      const present = new Set(database.all(sql`SELECT name FROM pragma_table_info(${table.id})`).map(column => column.name));
      const missing = [...table.columns.values()].filter(({ id }) => !present.has(id));
      if (present.size) for (const column of missing) database.run(sql`ALTER TABLE ${table.name} ADD COLUMN ${definitionOf(column)}`);
      else
        database.run(
          sql`CREATE TABLE ${table.name} (${join([builtInColumns, ...missing.filter(({ id }) => !builtIns.includes(id)).map(definitionOf)], ', ')})`,
        );
      for (const column of table.columns.values()) if (column.to) database.index(table, [column.name]);
      for (const { id, to, pairs } of table.lists.values()) {
        if (!pairs) {
          if (tables.get(to)!.columns.get(id)?.to !== table.id) throw Error(`Table ${to} has no field ${id} that belongs to table ${table.id}.`);
          continue;
        }
        database.run(sql`CREATE TABLE IF NOT EXISTS ${pairs.name} (
          ${pairs.near} INTEGER NOT NULL REFERENCES ${table.name} (id) ON DELETE CASCADE DEFERRABLE INITIALLY DEFERRED,
          ${pairs.far} INTEGER NOT NULL REFERENCES ${named(to)} (id) ON DELETE CASCADE DEFERRABLE INITIALLY DEFERRED,
          PRIMARY KEY (first, second)) WITHOUT ROWID`);
        database.run(sql`CREATE INDEX IF NOT EXISTS ${named(`${pairs.name.text.slice(1, -1)} back`)} ON ${pairs.name} (second)`);
      }
    }
  });
}
