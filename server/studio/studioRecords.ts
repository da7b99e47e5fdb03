import { schema } from '../../app/registry/schema.ts';
import { everything } from '../database/filters.ts';
import type { DataRecord, Records } from '../database/records.ts';
import { targetOf } from '../database/tables.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, type Values, valuesOf } from './keys.ts';

/** A record as people read it: by the schema's keys. */
export type Told<K extends TableKey> = { readonly id: number; readonly created_at: string; readonly updated_at: string } & {
  readonly [field in FieldKey<K>]: any;
};

/** The studio's records by the schema's keys. No rule asks who reads and writes them here. */
export class StudioRecords {
  readonly #records: Records;
  constructor(records: Records) {
    this.#records = records;
  }

  read = <K extends TableKey>(key: K, id: number) => this.tell(key, this.#records.find(this.table(key), id, everything)!);

  /** Records that belong to another one, or are linked with it, in the order of a field. */
  of<K extends TableKey>(key: K, relation: FieldKey<K>, id: number, sort?: FieldKey<K>): Told<K>[] {
    const table = this.table(key);
    const field = fieldId(key, relation);
    const request = { filter: { fieldId: field, tableId: targetOf(table, field)!, id }, sort: sort && fieldId(key, sort) };
    return this.#records.list(table, request, everything, Number.POSITIVE_INFINITY).map(record => this.tell(key, record));
  }

  /** The ids of the records that a relation of a record leads to. */
  linked = <K extends TableKey>(key: K, relation: FieldKey<K>, id: number) => this.#records.linked(this.table(key), fieldId(key, relation), id);

  add = <K extends TableKey>(key: K, values: Values<K>) => this.#records.create(this.table(key), fieldsOf(key, values));
  change = <K extends TableKey>(key: K, id: number, values: Values<K>) => this.#records.update(this.table(key), id, fieldsOf(key, values));
  /** With all that belongs to it alone: `deletions.ts`. */
  remove = (key: TableKey, id: number) => this.#records.delete(this.table(key), id);

  /** Asks for what `upkeep.ts` does later. */
  later = (key: TableKey, id: number) => this.#records.later.ask(this.table(key), id);

  setLink<K extends TableKey>(key: K, id: number, relation: FieldKey<K>, other: number, linked: boolean) {
    const { pairs } = this.table(key).lists.get(fieldId(key, relation))!;
    this.#records[linked ? 'link' : 'unlink'](pairs!, id, other);
  }

  protected table = (key: TableKey) => this.#records.tables.get(schema[key].id)!;
  protected tell = <K extends TableKey>(key: K, record: DataRecord) => {
    const { id, created_at, updated_at } = record;
    return { id, created_at, updated_at, ...valuesOf(key, record) } as Told<K>;
  };
}
