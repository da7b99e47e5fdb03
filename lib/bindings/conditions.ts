import { type Comparator, type Coordinates, comparators, type DataType, dataTypes } from '../definition/binding.ts';
import { toDate } from '../definition/days.ts';
import { asKilometers, kilometersBetweenLocations } from '../definition/distance.ts';
import { fold, isMissing, spaced, toSortKey } from '../definition/texts.ts';
import { toBoolean, toNumber } from '../definition/values.ts';
import { getDateStringFromISO } from './dates.ts';
import { idOf } from './fields.ts';
import { warnOnce } from './warnOnce.ts';

export interface ConditionOptions {
  readonly radius?: unknown;
  readonly unit?: unknown;
  readonly [name: string]: unknown;
}

/** How values of one type are compared. */
interface Kind {
  /** The value as it is compared; nothing when it isn't of this type. */
  readonly read: (value: unknown) => string | number | boolean | undefined;
  /** What a field without a value counts as when it is tested for being empty. */
  readonly empty?: string | number | boolean;
  /** What is compared in place of the values when it is about their order. */
  readonly rank?: (read: any) => string;
}

const text: Kind = { read: value => (typeof value === 'object' ? undefined : spaced(String(value))), empty: '', rank: toSortKey };
/** Records are the same when their ids are. */
const record: Kind = {
  read(value) {
    const id = idOf(value);
    return isMissing(id) || typeof id === 'object' ? undefined : String(id);
  },
};
const whole: Kind = { read: value => JSON.stringify(value) };

const kinds: { readonly [type in DataType]: Kind } = {
  text,
  password: text,
  number: { read: toNumber, empty: 0 },
  boolean: { read: toBoolean, empty: false },
  date: { read: value => toDate(value)?.getTime() },
  dateOnly: { read: getDateStringFromISO },
  object: record,
  list: record,
  image: whole,
  file: whole,
  location: whole,
};

type Test = (value: unknown, kind: Kind, comparison: unknown, comparison2: unknown, options: ConditionOptions) => boolean;

/** Both sides of a comparison for size. Nothing is neither greater nor less. */
const ordered =
  (holds: (value: any, from: any, to?: any) => boolean): Test =>
  (value, { read, rank = same => same }, comparison, comparison2) => {
    const [a, b, c] = [value, comparison, comparison2].map(one => {
      const found = isMissing(one) ? undefined : read(one);
      return found === undefined ? undefined : rank(found);
    });
    return a !== undefined && b !== undefined && holds(a, b, c);
  };

const equals: Test = (value, kind, comparison) => {
  if (Array.isArray(value)) return isMissing(comparison) && !value.length;
  const held = isMissing(value) ? undefined : kind.read(value);
  if (isMissing(comparison)) return isMissing(value) || (kind.empty !== undefined && held === kind.empty);
  // A box that was never ticked is an unticked one.
  const compared = kind.read(comparison);
  return compared !== undefined && (held ?? (kind === kinds.boolean ? false : undefined)) === compared;
};

const contains: Test = (value, _, comparison) => isMissing(comparison) || (!isMissing(value) && fold(String(value)).includes(fold(String(comparison))));

/** A list that isn't known yet neither holds nor lacks anything. */
const inList =
  (expected: boolean): Test =>
  (value, _, comparison) => {
    if (!Array.isArray(value)) return false;
    const id = record.read(comparison);
    return (id === undefined ? !value.length : value.some(entry => record.read(entry) === id)) === expected;
  };

const distance =
  (holds: (kilometers: number, radius: number) => boolean): Test =>
  (value, _, comparison, __, { radius, unit }) => {
    const [from, to] = [value, comparison].map(place => (place as { coordinates?: Coordinates } | undefined | null)?.coordinates);
    return Boolean(from && to) && holds(kilometersBetweenLocations(from!, to!), asKilometers(radius, unit));
  };

const tests: { readonly [comparator in Comparator]: Test } = {
  [comparators.EQUALS]: equals,
  [comparators.NOT_EQUALS]: (...operands) => !equals(...operands),
  [comparators.GREATER_THAN]: ordered((a, b) => a > b),
  [comparators.LESS_THAN]: ordered((a, b) => a < b),
  [comparators.BETWEEN]: ordered((a, from, to) => to !== undefined && a >= from && a <= to),
  [comparators.CONTAINS]: contains,
  [comparators.LIST_CONTAINS]: inList(true),
  [comparators.LIST_NOT_CONTAINS]: inList(false),
  [comparators.TRUE]: value => value === true,
  [comparators.FALSE]: value => value === false || isMissing(value),
  [comparators.DISTANCE_LESS_THAN]: distance((kilometers, radius) => kilometers < radius),
  [comparators.DISTANCE_GREATER_THAN]: distance((kilometers, radius) => kilometers > radius),
};

/**
 * Whether a value passes a test. Everything comes here evaluated; without a comparison the test is for having a value.
 * The server means the same by each comparator: `lib/definition/condition-cases.ts`.
 */
export function evaluateCondition(
  value: unknown,
  comparator: Comparator | undefined,
  dataType: DataType | null = dataTypes.TEXT,
  comparison?: unknown,
  comparison2?: unknown,
  options: ConditionOptions = {},
): boolean {
  const test = tests[comparator!];
  if (test) return test(value, kinds[dataType!] ?? text, comparison, comparison2, options);
  warnOnce(`There is no comparison named "${comparator}".`);
  return false;
}
