import type { ColumnCondition } from '../../lib/definition/query.ts';
import { fold, toSortKey } from '../../lib/definition/texts.ts';
import { Refusal } from '../refusal.ts';
import { always, never, type Sql, sql } from './sql.ts';
import type { Column } from './tables.ts';
import { kinds } from './values.ts';

export const isMissing = (comparison: unknown) => comparison === undefined || comparison === null || comparison === '';

/** Nothing reads like false, an empty text and 0. */
const emptyAs: { readonly [type: string]: number | string } = { text: '', number: 0, boolean: 0 };
const isEmpty = (value: Sql, type: Column['type']) =>
  type in emptyAs ? sql`coalesce(${value}, ${emptyAs[type]!}) = ${emptyAs[type]!}` : sql`${value} IS NULL`;

type Compare = (value: Sql, comparison: string | number, comparison2: string | number | undefined) => Sql;
const comparisons: { readonly [comparator: string]: Compare } = {
  '==': (value, comparison) => sql`${value} = ${comparison}`,
  '!=': (value, comparison) => sql`${value} IS NOT ${comparison}`,
  '>': (value, comparison) => sql`${value} > ${comparison}`,
  '<': (value, comparison) => sql`${value} < ${comparison}`,
  between: (value, from, to) => (to === undefined ? never : sql`${value} BETWEEN ${from} AND ${to}`),
};

/** One comparator in SQL, as `lib/definition/condition-cases.ts` tells what it means. */
export function conditionOn(value: Sql, type: Column['type'], { type: comparator, value: comparison, value2, options }: Omit<ColumnCondition, 'field'>): Sql {
  switch (comparator) {
    case 'contains':
      return isMissing(comparison) ? always : sql`instr(folded(${value}), ${fold(String(comparison))}) > 0`;
    case 'true':
      return type === 'boolean' ? sql`${value} = 1` : never;
    case 'false':
      return type === 'boolean' ? isEmpty(value, type) : sql`${value} IS NULL`;
    case 'distanceLessThan':
    case 'distanceGreaterThan': {
      const { latitude, longitude } = (comparison as { coordinates?: Partial<GeolocationCoordinates> } | null)?.coordinates ?? {};
      if (type !== 'location' || !Number.isFinite(latitude) || !Number.isFinite(longitude)) return never;
      const distance = sql`kilometers(${value}, ${latitude!}, ${longitude!})`;
      const radius = Number(options?.radiusKms);
      return comparator === 'distanceLessThan' ? sql`${distance} < ${radius}` : sql`${distance} > ${radius}`;
    }
  }
  const compare = comparisons[comparator];
  if (!compare || !Object.hasOwn(comparisons, comparator)) throw new Refusal(400, `There is no comparison named "${comparator}".`);
  if (isMissing(comparison)) return comparator === '==' ? isEmpty(value, type) : comparator === '!=' ? sql`NOT (${isEmpty(value, type)})` : never;
  const written = kinds[type].write(comparison);
  if (written === undefined) return comparator === '!=' ? always : never;
  if (type === 'text') {
    if (comparator === '==' || comparator === '!=') return compare(sql`replace(${value}, char(160), ' ')`, spaced(written), undefined);
    // In the order in which lists show them.
    return compare(sql`sortKey(${value})`, toSortKey(String(written)), isMissing(value2) ? undefined : toSortKey(String(value2)));
  }
  return compare(type === 'boolean' ? sql`coalesce(${value}, 0)` : value, written, isMissing(value2) ? undefined : kinds[type].write(value2));
}
const spaced = (text: string | number) => String(text).replaceAll('\u00a0', ' ');
