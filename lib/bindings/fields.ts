import type { Id } from '../data/state.ts';

/** The id of a record, also where that stands for the record. */
export function idOf(value: unknown): Id | undefined {
  const { _meta, id = value } = Object(value) as { readonly id?: unknown; readonly _meta?: { readonly id: Id } };
  return _meta?.id ?? ((id ?? undefined) as Id | undefined);
}

/** A field of a record. A path leads into the records that an outside service sends nested. */
export function getFieldValue(record: unknown, path?: string | null): unknown {
  if (!path || !record || typeof record !== 'object') return undefined;
  if (path in record) return (record as { [field: string]: unknown })[path];
  return path.split('.').reduce((found: any, key) => found?.[key], record);
}
