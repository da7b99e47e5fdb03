import type { Comparator, Coordinates } from '../../lib/definition/binding.ts';
import type { ColumnCondition } from '../../lib/definition/query.ts';
import { fold, isMissing, toSortKey } from '../../lib/definition/texts.ts';
import { Refusal } from '../refusal.ts';
import { always, never, type Sql, sql } from './sql.ts';
import type { Column } from './tables.ts';
import { kinds } from './values.ts';

/** Nothing reads like false, an empty text and 0. */
const emptyAs: { readonly [type: string]: number | string } = { text: '', number: 0, boolean: 0 };
const isEmpty = (value: Sql, type: Column['type']) =>
  type in emptyAs ? sql`coalesce(${value}, ${emptyAs[type]!}) = ${emptyAs[type]!}` : sql`${value} IS NULL`;

type Written = string | number;
type Condition = Omit<ColumnCondition, 'field'>;
/** A comparator in SQL. */
type Test = (value: Sql, type: Column['type'], condition: Condition) => Sql;

/** A box that was never ticked is an unticked one. */
const held = (value: Sql, type: Column['type']) => (type === 'boolean' ? sql`coalesce(${value}, 0)` : value);

const equals =
  (expected: boolean): Test =>
  (value, type, { value: comparison }) => {
    if (isMissing(comparison)) return expected ? isEmpty(value, type) : sql`NOT (${isEmpty(value, type)})`;
    const written = kinds[type].write(comparison);
    if (written === undefined) return expected ? never : always;
    const [a, b] = type === 'text' ? [sql`folded(${value})`, fold(String(written))] : [held(value, type), written];
    return expected ? sql`${a} = ${b}` : sql`${a} IS NOT ${b}`;
  };

/** Texts in the order in which lists show them. */
const ordered =
  (holds: (value: Sql, from: Written, to?: Written) => Sql): Test =>
  (value, type, { value: comparison, value2 }) => {
    const [from, to] = [comparison, value2].map(one => {
      const written = isMissing(one) ? undefined : kinds[type].write(one);
      return type === 'text' && written !== undefined ? toSortKey(String(written)) : written;
    });
    return from === undefined ? never : holds(type === 'text' ? sql`sortKey(${value})` : held(value, type), from, to);
  };

const distance =
  (holds: (kilometers: Sql, radius: number) => Sql): Test =>
  (value, type, { value: place, options }) => {
    const { latitude, longitude } = (place as { coordinates?: Partial<Coordinates> } | null)?.coordinates ?? {};
    if (type !== 'location' || !Number.isFinite(latitude) || !Number.isFinite(longitude)) return never;
    return holds(sql`kilometers(${value}, ${latitude!}, ${longitude!})`, Number(options?.radiusKms));
  };

/** Lists have comparators of their own: `filters.ts`. */
const tests: { readonly [comparator in Exclude<Comparator, 'listContains' | 'listNotContains'>]: Test } = {
  '==': equals(true),
  '!=': equals(false),
  '>': ordered((value, from) => sql`${value} > ${from}`),
  '<': ordered((value, from) => sql`${value} < ${from}`),
  between: ordered((value, from, to) => (to === undefined ? never : sql`${value} BETWEEN ${from} AND ${to}`)),
  contains: (value, _, { value: part }) => (isMissing(part) ? always : sql`instr(folded(${value}), ${fold(String(part))}) > 0`),
  true: (value, type) => (type === 'boolean' ? sql`${value} = 1` : never),
  false: (value, type) => (type === 'boolean' ? isEmpty(value, type) : sql`${value} IS NULL`),
  distanceLessThan: distance((kilometers, radius) => sql`${kilometers} < ${radius}`),
  distanceGreaterThan: distance((kilometers, radius) => sql`${kilometers} > ${radius}`),
};

/** A condition in SQL, as `lib/definition/condition-cases.ts` tells what its comparator means. */
export function conditionOn(value: Sql, type: Column['type'], condition: Condition): Sql {
  const comparator = condition.type as keyof typeof tests;
  if (!Object.hasOwn(tests, comparator)) throw new Refusal(400, `There is no comparison named "${comparator}".`);
  return tests[comparator](value, type, condition);
}
