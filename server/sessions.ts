import { createHmac, randomBytes, randomInt, timingSafeEqual } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Database } from './database/database.ts';
import { sql } from './database/sql.ts';
import type { Table } from './database/tables.ts';
import { Refusal } from './refusal.ts';

export interface Session {
  readonly id: number;
  readonly userId: number;
}

const A_DAY = 86_400_000;
const SOME_MINUTES = 300_000;
const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const head = encode({ alg: 'HS256', typ: 'JWT' });

/**
 * Who is signed in. A token carries the account's id for the app to read, and names a row here: it dies with its account,
 * and when the password is changed in another session.
 */
export class Sessions {
  readonly #database: Database;
  readonly #key: Buffer;

  constructor(database: Database, users: Table | undefined, folder: string) {
    this.#database = database;
    this.#key = keyIn(folder);
    const account = users ? sql`REFERENCES ${users.name} (id) ON DELETE CASCADE` : sql``;
    database.run(sql`CREATE TABLE IF NOT EXISTS "server sessions" (id INTEGER PRIMARY KEY AUTOINCREMENT, user INTEGER NOT NULL ${account})`);
    database.run(sql`CREATE INDEX IF NOT EXISTS "server sessions user" ON "server sessions" (user)`);
    database.run(
      sql`CREATE TABLE IF NOT EXISTS "server temporary passwords" (user INTEGER PRIMARY KEY ${account}, password TEXT NOT NULL, until TEXT NOT NULL)`,
    );
    if (users?.columns.has('email')) database.run(sql`CREATE UNIQUE INDEX IF NOT EXISTS "server addresses" ON ${users.name} (email COLLATE NOCASE)`);
  }

  /**
   * A new session's token. No two have the same number, also when a backup has been put back: somebody who signed up since then would else be signed
   * in as whoever gets the number of their account next.
   */
  open(userId: number, payload: object = {}): string {
    const session = randomInt(2 ** 48 - 1);
    this.#database.run(sql`INSERT INTO "server sessions" (id, user) VALUES (${session}, ${userId})`);
    const text = `${head}.${encode({ ...payload, userId, session })}`;
    return `${text}.${this.#sign(text).toString('base64url')}`;
  }

  /** Nothing without a token; a token that no longer holds is refused. */
  read(token: string | undefined): Session | undefined {
    if (!token) return undefined;
    const end = token.lastIndexOf('.');
    const signature = Buffer.from(token.slice(end + 1), 'base64url');
    const expected = this.#sign(token.slice(0, end));
    if (signature.length === expected.length && timingSafeEqual(signature, expected)) {
      const { session, userId } = JSON.parse(Buffer.from(token.split('.')[1]!, 'base64url').toString());
      if (this.#database.get(sql`SELECT 1 FROM "server sessions" WHERE id = ${session} AND user = ${userId}`)) return { id: session, userId };
    }
    throw new Refusal(401, 'Your session has ended. Please sign in again.');
  }

  /** Ends the account's other sessions, and what was mailed to it works no longer. */
  passwordChanged(userId: number, by?: Session) {
    this.#database.run(sql`DELETE FROM "server sessions" WHERE user = ${userId} AND id IS NOT ${by?.id ?? null}`);
    this.#database.run(sql`DELETE FROM "server temporary passwords" WHERE user = ${userId}`);
  }

  /**
   * Works beside the account's own password, which nobody else can take away by asking for this one. Nor can they take away this one, or fill
   * somebody's mailbox: one that is only some minutes old stays, and false comes back.
   */
  setTemporaryPassword(userId: number, hash: string): boolean {
    const [until, recent] = [A_DAY, A_DAY - SOME_MINUTES].map(time => new Date(Date.now() + time).toISOString());
    const { changes } = this.#database.run(sql`INSERT INTO "server temporary passwords" AS former (user, password, until) VALUES (${userId}, ${hash}, ${until!})
      ON CONFLICT (user) DO UPDATE SET password = ${hash}, until = ${until!} WHERE former.until NOT BETWEEN ${recent!} AND ${until!}`);
    return changes > 0;
  }

  temporaryPasswordOf(userId: number) {
    const now = new Date().toISOString();
    return this.#database.get(sql`SELECT password FROM "server temporary passwords" WHERE user = ${userId} AND until > ${now}`)?.password as string | undefined;
  }

  #sign = (text: string) => createHmac('sha256', this.#key).update(text).digest();
}

const KEY_LENGTH = 32;

/** Made at the first start. */
function keyIn(folder: string) {
  const file = join(folder, 'session.key');
  try {
    writeFileSync(file, randomBytes(KEY_LENGTH), { mode: 0o600, flag: 'wx' });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
  }
  const key = readFileSync(file);
  // A full disk or a power cut leaves an empty file, and with an empty key anybody could sign in as anybody.
  if (key.length < KEY_LENGTH) throw Error(`${file} is damaged. Remove it: the next start makes another, and everybody signs in again.`);
  return key;
}
