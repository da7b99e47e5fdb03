import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Fields } from './database/records.ts';
import type { Table } from './database/tables.ts';
import { heavy } from './heavy.ts';

const stretch = promisify<string, Buffer, number, object, Buffer>(scrypt);
const cost = { N: 2 ** 14, r: 8, p: 5 };
const derive = (password: string, salt: Buffer) => heavy(() => stretch(password.normalize(), salt, 32, cost));
const partsOf = (hashed: string) => hashed.split('.').map(part => Buffer.from(part, 'base64')) as [salt: Buffer, hash: Buffer];

/** Beside another password of the same account it shares the salt, so that one look tells which of them somebody has given. */
export async function hashPassword(password: string, beside?: string): Promise<string> {
  const salt = beside ? partsOf(beside)[0] : randomBytes(16);
  return `${salt.toString('base64')}.${(await derive(password, salt)).toString('base64')}`;
}

let nobody: Promise<string> | undefined;
/** Which of an account's passwords this is. Takes as long for an account that doesn't exist, so the time tells nobody which addresses have one. */
export async function matchPassword(password: string, hashes: readonly (string | null | undefined)[]): Promise<readonly boolean[]> {
  const [salt] = partsOf(hashes.find(Boolean) ?? (await (nobody ??= hashPassword(''))));
  const given = await derive(password, salt);
  return hashes.map(hashed => !!hashed && timingSafeEqual(given, partsOf(hashed)[1]));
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
