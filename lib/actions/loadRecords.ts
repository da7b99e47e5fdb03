import type { Context } from '../bindings/context.ts';
import { getBindingValue } from '../bindings/evaluate.ts';
import { hasSelector, select } from '../bindings/selectors.ts';
import { getSources, isList, isRelation } from '../bindings/sources.ts';
import { fetchItem } from '../data/dataSlice.ts';
import { tableKeyOf } from '../data/heldRecords.ts';
import type { DataRecord, Id } from '../data/state.ts';
import type { BindingSource, Value } from '../definition/binding.ts';
import { valueKey } from '../definition/query.ts';

/** Asks for the records that a value reads and the store lacks: without them the value would be empty. Fails when one of them can't be had. */
export async function loadRecords(value: Value, context: Context): Promise<void> {
  const { getStore, getBaseURL } = context.services;
  for (const source of [...getSources(value)].reverse()) {
    const id = isList(source) ? undefined : recordIdOf(source, context);
    const [datasourceId, tableId] = [source.datasourceId!, tableKeyOf(source)];
    if (id && !context.read(state => state.data.tables[tableId]?.[id])) await getStore().dispatch(fetchItem(getBaseURL(), { datasourceId, tableId, id }));
  }
}

/** The id of the record that a source means: its selector names it, or the record before it in the chain points to it. */
function recordIdOf(source: BindingSource, context: Context): Id | null | undefined {
  if (hasSelector(source)) return select(source, context);
  if (!isRelation(source)) return undefined;
  const parent = getBindingValue(source.source, context) as DataRecord | undefined;
  const related = parent?.[valueKey(source.fieldId!)] ?? parent?.[source.fieldId!];
  return typeof related === 'object' ? (related as DataRecord | null)?.id : (related as Id | undefined);
}
