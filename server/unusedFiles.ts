import type { Database } from './database/database.ts';
import { always, any, join, named, type Sql, sql } from './database/sql.ts';
import type { Column, Tables } from './database/tables.ts';
import { removeUpload } from './routes/uploads.ts';

/** As `nameUpload` makes them, wherever they stand in a value. */
const names = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}-[\w.-]+/g;
/** The documents that the server makes stand in texts. */
const kinds: ReadonlySet<Column['type']> = new Set(['image', 'file', 'text']);

/**
 * Gives the function that deletes those uploaded files whose last record has gone or names another. A file that no record has named yet
 * stays: its form may still be open.
 */
export function unusedFiles(database: Database, tables: Tables, folder: string): () => void {
  const places = [...tables.values()].flatMap(({ id, name, columns }) => {
    const naming = [...columns.values()].flatMap(column => (kinds.has(column.type) ? column.name : []));
    return naming.length ? { id, name, naming } : [];
  });

  // The database itself notes the values that go. So no write is missed, and one that is taken back takes its notes along.
  database.run(sql`CREATE TABLE IF NOT EXISTS "server left values" (value TEXT PRIMARY KEY) WITHOUT ROWID`);
  const note = (column: Sql, hasGone: Sql) =>
    sql`INSERT OR IGNORE INTO "server left values" SELECT OLD.${column} WHERE OLD.${column} GLOB '*-????-????-????-*' AND ${hasGone};`;
  for (const { id, name, naming } of places) {
    const deleted = naming.map(column => note(column, always));
    const updated = naming.map(column => note(column, sql`OLD.${column} IS NOT NEW.${column}`));
    database.run(sql`CREATE TEMP TRIGGER ${named(`${id} deleted`)} AFTER DELETE ON ${name} BEGIN ${join(deleted, ' ')} END`);
    database.run(sql`CREATE TEMP TRIGGER ${named(`${id} updated`)} AFTER UPDATE ON ${name} BEGIN ${join(updated, ' ')} END`);
  }

  const isNamed = (file: string) =>
    places.some(({ name, naming }) => database.get(sql`SELECT 1 FROM ${name} WHERE ${any(naming.map(column => sql`instr(${column}, ${file})`))}`));

  return () => {
    const left = database.all(sql`SELECT value FROM "server left values"`);
    if (!left.length) return;
    const files = new Set(left.flatMap(({ value }) => String(value).match(names) ?? []));
    for (const file of files) if (!isNamed(file)) removeUpload(folder, file).catch(console.error);
    database.run(sql`DELETE FROM "server left values"`);
  };
}
