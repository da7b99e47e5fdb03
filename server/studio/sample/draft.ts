import { schema } from '../../../app/registry/schema.ts';
import type { Fields } from '../../database/records.ts';
import { fieldsOf, type TableKey, type Values } from '../keys.ts';

/** Records in the making. They are numbered from 1,001, so that an id shown as a number would be noticed. */
export class Draft {
  readonly content: { [tableId: string]: Fields[] } = {};

  add<K extends TableKey>(key: K, values: Values<K>): number {
    const records = (this.content[schema[key].id] ??= []);
    const id = 1001 + records.length;
    records.push(fieldsOf(key, { id, ...values }));
    return id;
  }

  /** Adds to one of them what only later ones make known. */
  change<K extends TableKey>(key: K, id: number, values: Values<K>) {
    const records = this.content[schema[key].id]!;
    records[id - 1001] = { ...records[id - 1001], ...fieldsOf(key, values) };
  }
}
