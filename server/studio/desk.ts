import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { type ScreenKey, screens } from '../../app/registry/screen-keys.ts';
import type { ActionRun } from '../customActions.ts';
import { idsIn } from '../database/sql.ts';
import { Refusal } from '../refusal.ts';
import { nameUpload } from '../uploads.ts';
import type { TableKey } from './keys.ts';
import { StudioRecords, type Told } from './studioRecords.ts';

interface Message {
  readonly title: string;
  readonly body: string;
  /** What a tap opens, with the ids of the records that it reads. */
  readonly opens: ScreenKey;
  readonly records?: { readonly [K in TableKey]?: number };
}

/** What an action of the studio works with. Only `named` asks whether the user may reach a record. The records that hang on that one are open to the action. */
export class Desk extends StudioRecords {
  readonly #run: ActionRun;
  readonly #remedies: (() => void)[] = [];
  constructor(run: ActionRun) {
    super(run.services.records);
    this.#run = run;
  }

  /** Whoever runs the action. */
  get user(): Told<'Users'> {
    return this.tell('Users', this.#run.access.account!);
  }

  /** The record that an input names, if whoever runs the action reaches it. An id may come as it is shown: "1,234". */
  named<K extends TableKey>(key: K, text: string): Told<K> {
    const digits = text.replace(/[\s,.'’]/g, '');
    if (!/^\d+$/.test(digits)) throw new Refusal(422, `"${text}" is not the number of an entry.`);
    return this.tell(key, this.#run.access.find(this.table(key), Number(digits)));
  }

  /** Keeps a file and gives its address, which a binding reads with `isUploadURL`. */
  keep(filename: string, bytes: Uint8Array): string {
    const url = nameUpload(filename);
    const file = join(this.#run.services.uploads, url);
    this.ifItFails(() => rmSync(file, { force: true }));
    writeFileSync(file, bytes);
    return url;
  }

  /** Tells people on their phones. It goes out only if the action succeeds. */
  push(people: readonly number[], { title, body, opens, records = {} }: Message) {
    const params = Object.fromEntries(Object.entries(records).map(([key, id]) => [`${datasourceId}.${schema[key as TableKey].id}`, id]));
    this.#run.services.pushes.send(idsIn(people), { title, body, payload: { route: { target: screens[opens][0], params } } });
  }

  /** Runs `remedy` if the action fails. The action's writes to the database are taken back anyway. */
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
}
