import { customActions } from '../../app/registry/custom-actions.ts';
import { schema } from '../../app/registry/schema.ts';
import type { ActionResult, ActionRun } from '../customActions.ts';
import { always } from '../database/sql.ts';
import { targetOf } from '../database/tables.ts';
import { Refusal } from '../refusal.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';

/** A record as people read it: by the schema's keys. */
export type Told<K extends TableKey> = { readonly id: number; readonly updated_at: string } & { readonly [field in FieldKey<K>]: any };

/** What the studio's own actions work with. Only `named` asks the rules: what it gave is meant to be worked on. */
export class Desk {
  readonly run: ActionRun;
  constructor(run: ActionRun) {
    this.run = run;
  }

  #table = (key: TableKey) => this.run.services.records.tables.get(schema[key].id)!;
  #tell = <K extends TableKey>(key: K, record: { readonly [id: string]: unknown }) =>
    Object.fromEntries([
      ...['id', 'updated_at'].map(id => [id, record[id]]),
      ...Object.keys(schema[key].fields).map(field => [field, record[fieldId(key, field as FieldKey<K>)]]),
    ]) as Told<K>;

  /** The record that an input names, if whoever runs the action reaches it. An id may come as it is shown: "1,234". */
  named<K extends TableKey>(key: K, text: string): Told<K> {
    const digits = text.replace(/[\s,.'’]/g, '');
    if (!/^\d+$/.test(digits)) throw new Refusal(422, `"${text}" is not the number of an entry.`);
    return this.#tell(key, this.run.access.find(this.#table(key), Number(digits)));
  }

  read = <K extends TableKey>(key: K, id: number) => this.#tell(key, this.run.services.records.find(this.#table(key), id, () => always)!);

  /** Records that belong to another one, or are linked with it, in the order of a field. */
  of<K extends TableKey>(key: K, relation: FieldKey<K>, id: number, sort?: FieldKey<K>): Told<K>[] {
    const table = this.#table(key);
    const field = fieldId(key, relation);
    const request = { filter: { fieldId: field, tableId: targetOf(table, field)!, id }, sort: sort && fieldId(key, sort) };
    return this.run.services.records.list(table, request, () => always).map(record => this.#tell(key, record));
  }

  setLink<K extends TableKey>(key: K, id: number, relation: FieldKey<K>, other: number, linked: boolean) {
    const { pairs } = this.#table(key).lists.get(fieldId(key, relation))!;
    this.run.services.records[linked ? 'link' : 'unlink'](pairs!, id, other);
  }

  change<K extends TableKey>(key: K, id: number, values: Values<K>) {
    this.run.services.records.update(this.#table(key), id, fieldsOf(key, values));
  }
}

type ActionKey = keyof typeof customActions;
type Inputs<A extends ActionKey> = { readonly [input in keyof (typeof customActions)[A]['inputs']]: string };

/** An action of the studio, under the ids that the app calls it by. */
export const action = <A extends ActionKey>(key: A, perform: (inputs: Inputs<A>, desk: Desk) => ActionResult) =>
  [
    customActions[key].id,
    (run: ActionRun): ActionResult => {
      const inputs = Object.entries(customActions[key].inputs).map(([name, id]) => [name, run.inputs[id] ?? '']);
      return perform(Object.fromEntries(inputs), new Desk(run));
    },
  ] as const;
