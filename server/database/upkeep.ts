import type { Fields, Records } from './records.ts';

/** What the server sees to by itself when records are written, whoever writes them. All by table id. */
export interface Upkeep {
  /** Adds the values that follow from those being written. */
  readonly derived: { readonly [tableId: string]: (fields: Fields) => Fields };
  readonly added: { readonly [tableId: string]: (id: number, fields: Fields, records: Records) => void };
  /** Runs before the record goes. */
  readonly removed: { readonly [tableId: string]: (id: number, records: Records) => void };
  /** What becomes of the records that a deleted one was linked with, by relation field. Where nothing stands they only lose the link. */
  readonly deleted: { readonly [tableId: string]: { readonly [fieldId: string]: Fate } };
}
/** They go too, or get these values. */
export type Fate = 'goes' | Fields;

export const noUpkeep: Upkeep = { derived: {}, added: {}, removed: {}, deleted: {} };
