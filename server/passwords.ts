import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Fields } from './database/records.ts';
import type { Table } from './database/tables.ts';

const derive = promisify<string, Buffer, number, object, Buffer>(scrypt);
const cost = { N: 2 ** 14, r: 8, p: 5 };

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  return `${salt.toString('base64')}.${(await derive(password.normalize(), salt, 32, cost)).toString('base64')}`;
}

let nobody: Promise<string> | undefined;
/** Takes as long for an account that doesn't exist, so the time tells nobody which addresses have one. */
export async function isPassword(password: string, hashed: string | undefined): Promise<boolean> {
  const [salt, hash] = (hashed ?? (await (nobody ??= hashPassword('')))).split('.').map(part => Buffer.from(part, 'base64')) as [Buffer, Buffer];
  return timingSafeEqual(await derive(password.normalize(), salt, 32, cost), hash) && hashed !== undefined;
}

/** The same values with passwords as they are stored. An empty one changes nothing. */
export async function withHashes(table: Table, fields: Fields, hash: (password: string) => Promise<string> = hashPassword): Promise<Fields> {
  const hashed: { [fieldId: string]: unknown } = { ...fields };
  for (const [id, value] of Object.entries(fields)) {
    if (table.columns.get(id)?.type !== 'password') continue;
    if (value) hashed[id] = await hash(String(value));
    else delete hashed[id];
  }
  return hashed;
}
