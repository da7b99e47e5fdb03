import type { Context } from 'hono';
import { type ColumnCondition, type ColumnFilter, decodeText, type RelationFilter } from '../../lib/definition/query.ts';
import type { ListRequest } from '../database/records.ts';
import { Refusal } from '../refusal.ts';

export const words = (context: Context, name: string) => (context.req.query(name) ?? '').split(',').filter(Boolean);

/** What the address asks of a collection. Text from outside: each part is checked before anything relies on its shape. */
export function listRequest(context: Context): ListRequest {
  const [latitude = Number.NaN, longitude = Number.NaN] = words(context, 'sortReference').map(Number);
  return {
    filter: read(context, 'filter', isRelationFilter, JSON.parse),
    columnFilter: read(context, 'column_filter', isColumnFilter, text => JSON.parse(decodeText(text))),
    sort: context.req.query('sort'),
    reference: Number.isFinite(latitude) && Number.isFinite(longitude) ? { latitude, longitude } : undefined,
    limit: wholeNumber(context, 'limit'),
    offset: wholeNumber(context, 'offset'),
    includes: words(context, 'include'),
    counts: words(context, 'counts'),
  };
}

function read<T>(context: Context, name: string, isValid: (value: unknown) => value is T, parse: (text: string) => unknown): T | undefined {
  const text = context.req.query(name);
  if (!text) return undefined;
  let value: unknown;
  try {
    value = parse(text);
  } catch {}
  if (!isValid(value)) throw new Refusal(400, `The ${name} of this list could not be read.`);
  return value;
}

function wholeNumber(context: Context, name: string) {
  const text = context.req.query(name) ?? '';
  if (text && !/^\d{1,9}$/.test(text)) throw new Refusal(400, `The ${name} of this list must be a whole number.`);
  return Number(text) || undefined;
}

type Json = { readonly [member: string]: unknown } | null | undefined;
const isObject = (value: unknown): value is NonNullable<Json> => typeof value === 'object' && value !== null && !Array.isArray(value);

const isRelationFilter = (value: unknown, depth = 0): value is RelationFilter =>
  depth < 10 && isObject(value) && typeof value.fieldId === 'string' && (!value.through || isRelationFilter(value.through, depth + 1));

const isCondition = (value: unknown): value is ColumnCondition =>
  isObject(value) &&
  typeof value.type === 'string' &&
  (typeof value.field === 'string' || (isObject(value.field) && typeof value.field.mainFieldId === 'string' && typeof value.field.id === 'string'));
/** Of one filter. The longest of a screen has 37; whoever makes up hundreds keeps everybody waiting. */
const MOST_CONDITIONS = 100;
const isColumnFilter = (value: unknown): value is ColumnFilter =>
  Array.isArray(value) && value.flat().length <= MOST_CONDITIONS && value.every(group => Array.isArray(group) && group.every(isCondition));
