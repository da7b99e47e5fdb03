import { getItemById } from '../data/dataSlice.ts';
import type { Id, State } from '../data/state.ts';
import type { AppDefinition } from '../definition/app.ts';

type Ids = { readonly [key: string]: Id };

/** The records that a list has created, and the parents they belong to, by datasource id, "." and table id. */
export function addRelatedBindings(createdObjects: Ids, state: State, { datasources }: Pick<AppDefinition, 'datasources'>): Ids {
  const parents: { [key: string]: Id } = {};
  for (const [key, id] of Object.entries(createdObjects)) {
    const [datasourceId = '', tableId = ''] = key.split('.');
    const record = getItemById(state, tableId, id);
    for (const [fieldId, { type }] of Object.entries(datasources[datasourceId]?.tables?.[tableId]?.fields ?? {}))
      if (record?.[fieldId] && typeof type === 'object' && type.type === 'belongsTo') parents[`${datasourceId}.${type.tableId}`] ??= record[fieldId] as Id;
  }
  return { ...parents, ...createdObjects };
}
