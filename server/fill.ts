import type { Fields, Records } from './database/records.ts';
import type { Table } from './database/tables.ts';
import { hashPassword, withHashes } from './passwords.ts';

/** Records by table id. */
export type Content = { readonly [tableId: string]: readonly Fields[] };

/** Puts the first records into a new database. */
export async function fill(records: Records, content: Content) {
  const hashes = new Map<string, Promise<string>>();
  const hashOnce = (password: string) => {
    if (!hashes.has(password)) hashes.set(password, hashPassword(password));
    return hashes.get(password)!;
  };
  const rows: [Table, Fields][] = [];
  for (const [tableId, given] of Object.entries(content)) {
    const table = records.tables.get(tableId);
    if (!table) throw Error(`The datasource has no table "${tableId}".`);
    for (const fields of given) {
      const [fault] = Object.values(records.faults(table, fields));
      if (fault) throw Error(fault);
      rows.push([table, await withHashes(table, fields, hashOnce)]);
    }
  }
  records.database.transaction(() => {
    if (!records.database.isNew) return;
    for (const [table, fields] of rows) records.create(table, fields);
    records.database.markFilled();
  });
}
