import { Refusal } from '../refusal.ts';
import type { DataRecord } from './records.ts';

const MOST_RECORDS = 100_000;
const isRecord = (value: unknown): value is DataRecord => typeof value === 'object' && value !== null && '_meta' in value;

/**
 * Refuses what would hold up everybody while it is written out. A record that many others bring along stands in the reply as often,
 * so a path back and forth between two tables makes more of them than there are.
 */
export function withinMeasure(records: DataRecord[]): DataRecord[] {
  const sizes = new Map<DataRecord, number>();
  const count = (values: readonly unknown[]): number => values.reduce<number>((sum, value) => sum + (isRecord(value) ? sizeOf(value) : 0), 0);
  function sizeOf(record: DataRecord) {
    if (!sizes.has(record)) sizes.set(record, 1 + count(Object.values(record).flat()));
    return sizes.get(record)!;
  }
  if (count(records) > MOST_RECORDS) throw new Refusal(413, 'This is too much at once.');
  return records;
}
