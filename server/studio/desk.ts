import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { type ScreenKey, screens } from '../../app/registry/screen-keys.ts';
import type { ActionRun } from '../customActions.ts';
import { idsIn } from '../database/records.ts';
import { targetOf } from '../database/tables.ts';
import { everything } from '../reach.ts';
import { Refusal } from '../refusal.ts';
import { nameUpload } from '../routes/uploads.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';

/** A record as people read it: by the schema's keys. */
export type Told<K extends TableKey> = { readonly id: number; readonly created_at: string; readonly updated_at: string } & {
  readonly [field in FieldKey<K>]: any;
};

interface Message {
  readonly title: string;
  readonly body: string;
  /** What a tap opens, with the ids of the records that it reads. */
  readonly opens: ScreenKey;
  readonly records?: { readonly [K in TableKey]?: number };
}

/** What an action of the studio works with. Only `named` asks the rules: what it gave is meant to be worked on. */
export class Desk {
  readonly #run: ActionRun;
  readonly #remedies: (() => void)[] = [];
  constructor(run: ActionRun) {
    this.#run = run;
  }

  /** Whoever runs the action. */
  get user(): Told<'Users'> {
    return this.#tell('Users', this.#run.access.account!);
  }

  /** The record that an input names, if whoever runs the action reaches it. An id may come as it is shown: "1,234". */
  named<K extends TableKey>(key: K, text: string): Told<K> {
    const digits = text.replace(/[\s,.'’]/g, '');
    if (!/^\d+$/.test(digits)) throw new Refusal(422, `"${text}" is not the number of an entry.`);
    return this.#tell(key, this.#run.access.find(this.#table(key), Number(digits)));
  }

  read = <K extends TableKey>(key: K, id: number) => this.#tell(key, this.#records.find(this.#table(key), id, everything)!);

  /** Records that belong to another one, or are linked with it, in the order of a field. */
  of<K extends TableKey>(key: K, relation: FieldKey<K>, id: number, sort?: FieldKey<K>): Told<K>[] {
    const table = this.#table(key);
    const field = fieldId(key, relation);
    const request = { filter: { fieldId: field, tableId: targetOf(table, field)!, id }, sort: sort && fieldId(key, sort) };
    return this.#records.list(table, request, everything).map(record => this.#tell(key, record));
  }

  /** The ids of the records that a relation of a record leads to. */
  linked = <K extends TableKey>(key: K, relation: FieldKey<K>, id: number) => this.#records.linked(this.#table(key), fieldId(key, relation), id);

  add = <K extends TableKey>(key: K, values: Values<K>) => this.#records.create(this.#table(key), fieldsOf(key, values));
  change = <K extends TableKey>(key: K, id: number, values: Values<K>) => this.#records.update(this.#table(key), id, fieldsOf(key, values));
  /** With all that belongs to it alone: `deletions.ts`. */
  remove = (key: TableKey, id: number) => this.#records.delete(this.#table(key), id);

  setLink<K extends TableKey>(key: K, id: number, relation: FieldKey<K>, other: number, linked: boolean) {
    const { pairs } = this.#table(key).lists.get(fieldId(key, relation))!;
    this.#records[linked ? 'link' : 'unlink'](pairs!, id, other);
  }

  /** Keeps a file and gives its address, which a binding reads with `isUploadURL`. */
  keep(filename: string, bytes: Uint8Array): string {
    const url = nameUpload(filename);
    writeFileSync(join(this.#run.services.uploads, url), bytes);
    return url;
  }

  /** Tells people on their phones. It goes out only if the action succeeds. */
  push(people: readonly number[], { title, body, opens, records = {} }: Message) {
    const params = Object.fromEntries(Object.entries(records).map(([key, id]) => [`${datasourceId}.${schema[key as TableKey].id}`, id]));
    this.#run.services.pushes.send(idsIn(people), { title, body, payload: { route: { target: screens[opens][0], params } } });
  }

  /** What has to be written when the action fails: all else that it has written is taken back. */
  ifItFails(remedy: () => void) {
    this.#remedies.push(remedy);
  }

  /** All or nothing. */
  attempt<T>(work: () => T): T {
    try {
      return this.#run.services.database.transaction(work);
    } catch (error) {
      return this.giveUp(error);
    }
  }

  giveUp = (error: unknown): never => {
    this.#run.services.database.transaction(() => {
      for (const remedy of this.#remedies) remedy();
    });
    throw error;
  };

  get #records() {
    return this.#run.services.records;
  }
  #table = (key: TableKey) => this.#records.tables.get(schema[key].id)!;
  #tell = <K extends TableKey>(key: K, record: { readonly [id: string]: unknown }) =>
    Object.fromEntries([
      ...['id', 'created_at', 'updated_at'].map(id => [id, record[id]]),
      ...Object.keys(schema[key].fields).map(field => [field, record[fieldId(key, field as FieldKey<K>)]]),
    ]) as Told<K>;
}
