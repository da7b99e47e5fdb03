import { schema } from '../../../app/registry/schema.ts';
import type { Hook as AnyHook } from '../../database/upkeep.ts';
import { type TableKey, valuesOf } from '../keys.ts';
import { StudioRecords, type Told } from '../studioRecords.ts';

/** Runs when a record is written, with the values that it got, or those that it had. */
export type Hook<K extends TableKey> = (id: number, records: StudioRecords, values: Partial<Told<K>>) => void;

export const inTurn =
  <K extends TableKey>(...all: readonly Hook<K>[]): Hook<K> =>
  (...change) => {
    for (const hook of all) hook(...change);
  };

/** By the ids of the tables, as the server calls them. */
export const hooks = (byKey: { readonly [K in TableKey]?: Hook<K> }): { readonly [tableId: string]: AnyHook } =>
  Object.fromEntries(
    Object.entries(byKey).map(([name, hook]) => {
      const key = name as TableKey;
      return [schema[key].id, (id, records, fields) => (hook as Hook<TableKey>)(id, new StudioRecords(records), valuesOf(key, fields))] as const;
    }),
  );
