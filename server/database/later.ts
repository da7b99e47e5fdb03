import type { Records } from './records.ts';
import { named, sql } from './sql.ts';
import type { Table } from './tables.ts';
import type { Upkeep } from './upkeep.ts';

/** In milliseconds. The work begins once nobody has asked for it for a moment, or when this patience is over: in some studio somebody is always busy. */
const [MOMENT, PATIENCE] = [1000, 10_000];

/**
 * Work that follows from many changes together, and is done once they have come to rest. That it is to be done is stored with the change
 * that asks for it: a server that stops before then does it when it starts again.
 */
export class Later {
  readonly #records: Records;
  readonly #work: Upkeep['later'];
  #timer?: NodeJS.Timeout;
  #waitsSince?: number;

  constructor(records: Records, work: Upkeep['later']) {
    this.#records = records;
    this.#work = work;
  }

  ask(table: Table, id: number) {
    this.#records.database.run(sql`INSERT OR IGNORE INTO "server work" ("table", record) VALUES (${table.id}, ${id})`);
    this.#waitsSince ??= performance.now();
    if (performance.now() - this.#waitsSince < PATIENCE) this.#wait(MOMENT);
  }

  #wait(pause: number) {
    clearTimeout(this.#timer);
    this.#timer = setTimeout(this.begin, pause);
  }

  /** One record at a time: requests get their turn in between. */
  begin = () => {
    this.#waitsSince = undefined;
    const { database } = this.#records;
    const asked = database.get(sql`SELECT "table", record FROM "server work" LIMIT 1`) as { readonly table: string; readonly record: number } | undefined;
    if (!asked) return;
    const { table, record } = asked;
    const forget = () => database.run(sql`DELETE FROM "server work" WHERE "table" = ${table} AND record = ${record}`);
    try {
      database.transaction(() => {
        forget();
        const isThere = database.get(sql`SELECT 1 FROM ${named(table)} WHERE id = ${record}`);
        if (isThere) this.#work[table]?.(record, this.#records, {});
      });
    } catch (error) {
      console.error(error);
      forget();
    }
    this.#wait(0);
  };

  stop = () => clearTimeout(this.#timer);
}
