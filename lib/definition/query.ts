/** How the app asks the server for a part of a collection. Both sides read and write these texts here. */

type Id = string | number;

/** Records that are linked, through a relation field, with one record of another table or with all those that `through` picks there. */
export interface RelationFilter {
  readonly fieldId: string;
  /** The table at the other end. */
  readonly tableId: string;
  readonly id?: Id;
  readonly through?: RelationFilter;
}

/** A field of the listed records, or a field (`id`) of the record that their relation `mainFieldId` names. */
export type ColumnField = string | { readonly targetTable: string; readonly mainFieldId: string; readonly id: string; readonly dataType?: string };

export interface ColumnCondition {
  readonly field: ColumnField;
  readonly options?: { readonly radiusKms: number };
  readonly value: unknown;
  readonly type: string;
  readonly value2?: unknown;
}
/** Groups are alternatives, the conditions of a group all apply. */
export type ColumnFilter = readonly (readonly ColumnCondition[])[];

/** Standard base64 of the UTF-8 text. */
export const encodeText = (text: string) => btoa(Array.from(new TextEncoder().encode(text), byte => String.fromCharCode(byte)).join(''));
export const decodeText = (base64: string) => new TextDecoder('utf-8', { fatal: true }).decode(Uint8Array.from(atob(base64), char => char.charCodeAt(0)));

export const encodeFilter = (filter?: RelationFilter | null) => (filter ? JSON.stringify(filter) : undefined);
export const encodeColumnFilter = (filter: ColumnFilter) => (filter.length ? encodeText(JSON.stringify(filter)) : '');

/** The names under which the server adds related records and their number to a record. */
export const valueKey = (fieldId: string) => `${fieldId}_value`;
export const countKey = (fieldId: string) => `${fieldId}_count`;

/** A row that the server computes over a whole collection instead of listing it: `{id: "sum_binding", _meta, "table_sum": 12}`. */
export const aggregateRowId = (type: string, bindingId: string) => `${type}_${bindingId}`;
export const aggregateKey = (tableId: string, type: string) => `${tableId}_${type}`;
