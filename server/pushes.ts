import { EventEmitter, once } from 'node:events';
import type { Database } from './database/database.ts';
import { type Sql, sql } from './database/sql.ts';

const A_DAY = 86_400_000;

export interface Push {
  readonly title: string;
  readonly body: string;
  /** The screen that a tap opens, and the records that it is handed. */
  readonly payload?: unknown;
}

/** What is sent to people's devices. It waits until a device listens, for a day at most. */
export class Pushes {
  readonly #database: Database;
  readonly #news = new EventEmitter().setMaxListeners(0);

  constructor(database: Database) {
    this.#database = database;
    database.run(
      sql`CREATE TABLE IF NOT EXISTS "server devices" (id TEXT PRIMARY KEY, session INTEGER NOT NULL REFERENCES "server sessions" (id) ON DELETE CASCADE)`,
    );
    database.run(sql`CREATE INDEX IF NOT EXISTS "server devices session" ON "server devices" (session)`);
    database.run(sql`CREATE TABLE IF NOT EXISTS "server pushes" (
      id INTEGER PRIMARY KEY AUTOINCREMENT, at TEXT NOT NULL, device TEXT NOT NULL REFERENCES "server devices" (id) ON DELETE CASCADE, push TEXT NOT NULL)`);
    database.run(sql`CREATE INDEX IF NOT EXISTS "server pushes device" ON "server pushes" (device)`);
  }

  /** To the accounts whose ids `people` selects. */
  send(people: Sql, push: Push) {
    const devices = this.#database.all(sql`SELECT devices.id FROM "server devices" AS devices JOIN "server sessions" AS sessions ON sessions.id = session
      WHERE user IN (${people})`);
    const now = Date.now();
    this.#database.transaction(() => {
      this.#database.run(sql`DELETE FROM "server pushes" WHERE at < ${new Date(now - A_DAY).toISOString()}`);
      for (const { id } of devices)
        this.#database.run(sql`INSERT INTO "server pushes" (at, device, push) VALUES (${new Date(now).toISOString()}, ${id!}, ${JSON.stringify(push)})`);
    });
    // Listeners look once everything that runs now is done: what is rolled back reaches nobody.
    for (const { id } of devices) this.#news.emit(`to ${id}`);
  }

  waitingFor = (device: string) => this.#database.all(sql`SELECT id, push FROM "server pushes" WHERE device = ${device} ORDER BY id`);
  delivered = (id: number) => this.#database.run(sql`DELETE FROM "server pushes" WHERE id = ${id}`);
  /** Until something new waits for a device. */
  news = (device: string, signal: AbortSignal) => once(this.#news, `to ${device}`, { signal });
}
