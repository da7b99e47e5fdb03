import type { DataRecord } from '../data/state.ts';
import { type Coordinates, dataTypes, type SortSpec, type Value } from '../definition/binding.ts';
import { kilometersBetweenLocations } from '../definition/distance.ts';
import { toSortKey } from '../definition/texts.ts';

type Place = { readonly coordinates?: Coordinates } | null | undefined;
type Key = string | number | boolean | null;

/** As the server sorts: empty values first, equal ones as they came. */
export function applySort(list: readonly DataRecord[], sort: SortSpec | undefined, evaluate: (value: Value) => unknown): readonly DataRecord[] {
  if (!sort?.fieldId) return list;
  const direction = sort.direction === 'desc' ? -1 : 1;
  const keyOf = getKey(sort, evaluate);
  const keyed = list.map(record => ({ record, key: keyOf(record) }));
  keyed.sort((a, b) => direction * compare(a.key, b.key));
  return keyed.map(({ record }) => record);
}

function getKey({ fieldId, type, reference }: SortSpec, evaluate: (value: Value) => unknown): (record: DataRecord) => Key {
  const from = type === dataTypes.LOCATION && reference ? getPoint(reference, evaluate)?.coordinates : undefined;
  if (from) return record => distanceTo(from, record[fieldId] as Place);
  return record => {
    const value = record[fieldId] ?? '';
    return value === '' ? null : typeof value === 'string' ? toSortKey(value) : (value as Key);
  };
}

/** The point from which a sort by distance measures. */
export const getPoint = ({ source, fallback }: NonNullable<SortSpec['reference']>, evaluate: (value: Value) => unknown) =>
  ((source && evaluate(source)) || fallback) as Place;

/** What has no place comes first. */
const distanceTo = (from: Coordinates, place: Place) => (place?.coordinates ? kilometersBetweenLocations(from, place.coordinates) : -1);

const ranks: readonly string[] = ['object', 'boolean', 'number', 'string'];
function compare(a: Key, b: Key): number {
  if (a === b) return 0;
  const difference = ranks.indexOf(typeof a) - ranks.indexOf(typeof b);
  return difference || (a! < b! ? -1 : a! > b! ? 1 : 0);
}
