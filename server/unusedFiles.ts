import type { Database, Row } from './database/database.ts';
import { always, any, join, named, type Sql, sql } from './database/sql.ts';
import type { Column, Tables } from './database/tables.ts';
import { removeUpload, uploadsIn } from './uploads.ts';

const filesIn = (rows: readonly Row[]) => new Map(rows.flatMap(row => Object.values(row)).flatMap(value => uploadsIn(String(value))));
/** A value that is a file, or the address of a document. Long texts are none of these: to search them all would hold up everybody. */
const mayName = (value: Sql) => sql`octet_length(${value}) < 2000 AND ${value} GLOB '*-????-????-????-*'`;
/** The documents that the server makes stand in texts. */
const kinds: ReadonlySet<Column['type']> = new Set(['image', 'file', 'text']);

/**
 * Gives the function that deletes those uploaded files whose last record has gone or names another. A file that no record has named yet
 * stays: its form may still be open. One that was replaced stays for some hours: open screens still lead to it.
 */
export function unusedFiles(database: Database, tables: Tables, folder: string): () => void {
  const places = [...tables.values()].flatMap(({ id, name, columns }) => {
    const naming = [...columns.values()].flatMap(column => (kinds.has(column.type) ? column.name : []));
    return naming.length ? { id, name, naming } : [];
  });

  // The database itself notes the values that go. So no write is missed, and one that is taken back takes its notes along.
  database.run(sql`CREATE TABLE IF NOT EXISTS "server left files" (value TEXT PRIMARY KEY, due INTEGER) WITHOUT ROWID`);
  const note = (column: Sql, hasGone: Sql, due = sql`unixepoch()`) =>
    sql`INSERT OR IGNORE INTO "server left files" SELECT OLD.${column}, ${due} WHERE ${mayName(sql`OLD.${column}`)} AND ${hasGone};`;
  const replaced = (column: Sql) => sql`unixepoch('now', iif(${mayName(sql`NEW.${column}`)}, '+6 hours', '+0 hours'))`;
  for (const { id, name, naming } of places) {
    const deleted = naming.map(column => note(column, always));
    const updated = naming.map(column => note(column, sql`OLD.${column} IS NOT NEW.${column}`, replaced(column)));
    database.run(sql`CREATE TEMP TRIGGER ${named(`${id} deleted`)} AFTER DELETE ON ${name} BEGIN ${join(deleted, ' ')} END`);
    database.run(sql`CREATE TEMP TRIGGER ${named(`${id} updated`)} AFTER UPDATE ON ${name} BEGIN ${join(updated, ' ')} END`);
  }

  /** All in one go: a text can name thousands, and to look for one after the other would hold up everybody. */
  const inUse = () =>
    filesIn(places.flatMap(({ name, naming }) => database.all(sql`SELECT ${join(naming, ', ')} FROM ${name} WHERE ${any(naming.map(mayName))}`)));

  return () => {
    const isDue = sql`due <= ${Date.now() / 1000}`;
    const left = database.all(sql`SELECT value FROM "server left files" WHERE ${isDue}`);
    if (!left.length) return;
    const files = filesIn(left);
    const used = files.size ? inUse() : files;
    for (const [id, file] of files) if (!used.has(id)) removeUpload(folder, file).catch(console.error);
    database.run(sql`DELETE FROM "server left files" WHERE ${isDue}`);
  };
}
