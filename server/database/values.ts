import type { SQLOutputValue } from 'node:sqlite';
import { toBoolean, toNumber } from '../../lib/definition/values.ts';
import type { Column } from './tables.ts';

interface Kind {
  readonly column: 'TEXT' | 'INTEGER' | 'REAL';
  /** What is stored; `undefined` when the value can't become this type. Nothing and an empty text never come here: both are stored as null. */
  readonly write: (value: unknown) => string | number | undefined;
  readonly read: (stored: SQLOutputValue) => unknown;
  readonly expected: string;
}

const asIs = (stored: SQLOutputValue) => stored;

/** The members of an object that are kept, by name, with what they have to be. */
type Shape = { readonly [name: string]: 'string' | 'number' | Shape };
const upload: Shape = { url: 'string', filename: 'string', size: 'number' };
const place: Shape = { name: 'string', fullAddress: 'string', coordinates: { latitude: 'number', longitude: 'number' } };

/** Without the members that the shape lacks; `undefined` when one that it has is of another type. */
function fit(value: unknown, shape: Shape[string]): unknown {
  if (typeof shape === 'string') return typeof value === shape ? value : undefined;
  if (typeof value !== 'object' || Array.isArray(value)) return undefined;
  const given = value as { readonly [name: string]: unknown };
  const known = Object.entries(shape).filter(([name]) => (given[name] ?? null) !== null);
  const members = known.map(([name, inner]) => [name, fit(given[name], inner)] as const);
  return members.every(([, member]) => member !== undefined) ? Object.fromEntries(members) : undefined;
}

/** A text, such as the address of a picture, or an object of this shape. */
const json = (shape: Shape): Omit<Kind, 'expected'> => ({
  column: 'TEXT',
  write: value => JSON.stringify(typeof value === 'string' ? value : fit(value, shape)),
  read: stored => JSON.parse(stored as string),
});
const text: Kind = {
  column: 'TEXT',
  write: value => (typeof value === 'string' ? value : typeof value === 'number' || typeof value === 'boolean' ? String(value) : undefined),
  read: asIs,
  expected: 'a text',
};

function writeBoolean(value: unknown) {
  const flag = toBoolean(value);
  return flag === undefined ? undefined : Number(flag);
}

function writeDate(value: unknown) {
  const date = new Date(typeof value === 'string' || typeof value === 'number' ? value : Number.NaN);
  // Texts of one length sort as their times do. Years beyond four digits would not.
  return Number.isNaN(date.getTime()) || date.toISOString().length !== 24 ? undefined : date.toISOString();
}

export const kinds: { readonly [type in Column['type']]: Kind } = {
  text,
  password: text,
  number: { column: 'REAL', write: toNumber, read: asIs, expected: 'a number' },
  boolean: { column: 'INTEGER', write: writeBoolean, read: stored => stored === 1, expected: 'yes or no' },
  date: { column: 'TEXT', write: writeDate, read: asIs, expected: 'a date and time' },
  dateOnly: { column: 'TEXT', write: value => writeDate(value) && String(value).match(/^\d{4}-\d\d-\d\d/)?.[0], read: asIs, expected: 'a date' },
  image: { ...json(upload), expected: 'a picture' },
  file: { ...json(upload), expected: 'a file' },
  location: { ...json(place), expected: 'a place' },
  id: {
    column: 'INTEGER',
    write: value => {
      const id = toNumber(typeof value === 'object' ? (value as { id?: unknown }).id : value);
      return Number.isSafeInteger(id) ? id : undefined;
    },
    read: asIs,
    expected: 'a record',
  },
};
