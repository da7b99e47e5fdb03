import type { Row } from '../../data/standpoint.ts';
import type { Id } from '../../data/state.ts';
import type { BindingSource } from '../../definition/binding.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

/** A record of a list or a table, for everything that stands in its row. */
export function rowOf({ id: objectId, dataBinding }: ObjectDefinition, id: Id, outer?: Row): Row {
  const { datasourceId, tableId, collectionId = '' } = dataBinding!.source as BindingSource;
  return { listIds: [objectId, dataBinding!.id ?? objectId], datasourceId, tableId: tableId ?? collectionId, id, outer };
}
