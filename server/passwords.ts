import { argon2, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Fields } from './database/records.ts';
import type { Table } from './database/tables.ts';
import { heavy } from './heavy.ts';

type Stretch = (password: string, salt: Buffer) => Promise<Buffer>;
const argon = promisify(argon2);
const stretch = promisify<string, Buffer, number, object, Buffer>(scrypt);
/** What makes guessing dear. The name of the way stands behind the hash; behind older ones stands none. */
const ways: { readonly [way: string]: Stretch } = {
  // Guessers pay for its 19 MB. The server pays some 15 ms, a seventh of the older way, and lets hundreds in at once.
  argon2id: (message, nonce) => argon('argon2id', { message, nonce, parallelism: 1, tagLength: 32, memory: 19 * 1024, passes: 2 }),
  scrypt: (password, salt) => stretch(password, salt, 32, { N: 2 ** 14, r: 8, p: 5 }),
};
/** The way for new passwords. */
const present = 'argon2id';
/** Devices write an accent in two ways. Nobody has a longer password, and to put a million accents in order would hold up everybody for minutes. */
const alike = (password: string) => (password.length > 1000 ? password : password.normalize());
const derive = (password: string, salt: Buffer, way: string) => heavy.password(() => ways[way]!(alike(password), salt));

function partsOf(hashed: string) {
  const [salt = '', hash = '', way = 'scrypt'] = hashed.split('.');
  return { salt: Buffer.from(salt, 'base64'), hash: Buffer.from(hash, 'base64'), way };
}

/** A password as it is stored. Two passwords of one account share their salt: so a single hash of what somebody types tells which of the two it is. */
export async function hashPassword(password: string, beside?: string): Promise<string> {
  const { salt, way } = beside ? partsOf(beside) : { salt: randomBytes(16), way: present };
  return `${salt.toString('base64')}.${(await derive(password, salt, way)).toString('base64')}.${way}`;
}

/** Whether a password is stored in the older way. That one takes longer to check, and the time would tell that the account exists. */
export const isOutdated = (hashed: string) => partsOf(hashed).way !== present;

let nobody: Promise<string> | undefined;
/** Which of an account's passwords this is. Takes as long for an account that doesn't exist, so the time tells nobody which addresses have one. */
export async function matchPassword(password: string, hashes: readonly (string | null | undefined)[]): Promise<readonly boolean[]> {
  const { salt, way } = partsOf(hashes.find(Boolean) ?? (await (nobody ??= hashPassword(''))));
  const given = await derive(password, salt, way);
  return hashes.map(hashed => !!hashed && timingSafeEqual(given, partsOf(hashed).hash));
}

/** The same values with passwords as they are stored. An empty one changes nothing. */
export async function withHashes(table: Table, fields: Fields, hash: (password: string) => Promise<string> = hashPassword): Promise<Fields> {
  const hashed: { [fieldId: string]: unknown } = { ...fields };
  for (const [id, value] of Object.entries(fields)) {
    if (table.columns.get(id)?.type !== 'password') continue;
    if (!value) delete hashed[id];
    // What is no text is refused as it is.
    else if (typeof value !== 'object') hashed[id] = await hash(String(value));
  }
  return hashed;
}
