import type { Fields, Records } from './records.ts';

/** What the server sees to by itself when records are written, whoever writes them. All by table id. */
export interface Upkeep {
  /** Adds the values that follow from those being written. */
  readonly derived: { readonly [tableId: string]: (fields: Fields) => Fields };
  readonly added: Hooks;
  readonly changed: Hooks;
  /** Runs before the record goes. */
  readonly removed: Hooks;
  /** What becomes of the records that a deleted one was linked with, by relation field. Where nothing stands they only lose the link. */
  readonly deleted: { readonly [tableId: string]: { readonly [fieldId: string]: Fate } };
  /** Work that follows from many changes together. The changes ask for it by `records.later`, and it runs once for all of them. */
  readonly later: Hooks;
}
/** `fields`: the values of a new record; for a changed or deleted record, the values from before. */
export type Hook = (id: number, records: Records, fields: Fields) => void;
type Hooks = { readonly [tableId: string]: Hook };
/** The linked records are deleted too, or get these values. */
export type Fate = 'goes' | Fields;

export const noUpkeep: Upkeep = { derived: {}, added: {}, changed: {}, removed: {}, deleted: {}, later: {} };
