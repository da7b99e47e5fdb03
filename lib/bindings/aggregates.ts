import type { DataRecord } from '../data/state.ts';
import { sourceTypes } from '../definition/binding.ts';
import { aggregateKey, aggregateRowId } from '../definition/query.ts';
import { getFieldValue } from './fields.ts';
import { isAggregateType } from './sources.ts';

const compute: { readonly [type: string]: (numbers: readonly number[]) => unknown } = {
  [sourceTypes.MIN]: numbers => Math.min(...numbers),
  [sourceTypes.MAX]: numbers => Math.max(...numbers),
  [sourceTypes.MIN_MAX]: numbers => [...new Set([Math.min(...numbers), Math.max(...numbers)])],
  [sourceTypes.SUM]: sumOf,
  [sourceTypes.AVERAGE]: numbers => sumOf(numbers) / numbers.length,
};
function sumOf(numbers: readonly number[]) {
  return numbers.reduce((sum, number) => sum + number, 0);
}

/** One value for a whole list: the server's where it has computed one, since it knows the records that weren't sent. */
export function getAggregateValue(list: unknown, type: string, fieldPath?: string, bindingId = ''): unknown {
  if (typeof list === 'number') return list;
  if (!Array.isArray(list)) return null;
  const row: DataRecord | undefined = isAggregateType(type) ? rowOf(list, type, bindingId) : undefined;
  const told = row?.[aggregateKey(row._meta?.tableId ?? '', type)];
  if (told !== undefined) return told;
  if (type === sourceTypes.COUNT) return list.length;
  const numbers = list.map(record => getFieldValue(record, fieldPath)).filter(value => typeof value === 'number');
  if (!numbers.length) return null;
  return compute[type]?.(numbers) ?? 'Error';
}

const rowOf = (list: readonly DataRecord[], type: string, bindingId: string) =>
  list.find(({ id }) => id === aggregateRowId(type, bindingId)) ?? (type === sourceTypes.COUNT ? list.find(({ id }) => id === type) : undefined);
