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
  /** What follows from many changes together. They ask for it by `records.later`, and it runs once. */
  readonly later: Hooks;
}
/** `fields`: what was written. Of a change and of a record that goes it is what stood there before. */
export type Hook = (id: number, records: Records, fields: Fields) => void;
type Hooks = { readonly [tableId: string]: Hook };
/** They go too, or get these values. */
export type Fate = 'goes' | Fields;

export const noUpkeep: Upkeep = { derived: {}, added: {}, changed: {}, removed: {}, deleted: {}, later: {} };
