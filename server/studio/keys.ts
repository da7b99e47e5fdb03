import { schema } from '../../app/registry/schema.ts';
import type { Fields } from '../database/records.ts';

export type TableKey = keyof typeof schema;
export type FieldKey<K extends TableKey> = keyof (typeof schema)[K]['fields'] & string;
/** Values as people write them: by the schema's keys. */
export type Values<K extends TableKey> = { readonly [field in FieldKey<K> | 'id' | 'created_at' | 'updated_at']?: unknown };

export const tableKeys = Object.keys(schema) as TableKey[];
export const keyOfTable = new Map<string, TableKey>(tableKeys.map(key => [schema[key].id, key]));

export const fieldId = <K extends TableKey>(table: K, field: FieldKey<K>): string =>
  (schema[table].fields as { readonly [key: string]: { readonly id: string } })[field]!.id;

/** The same values by field id, as the server keeps them. */
export function fieldsOf<K extends TableKey>(table: K, values: Values<K>): Fields {
  const fields = schema[table].fields as { readonly [key: string]: { readonly id: string } };
  return Object.fromEntries(Object.entries(values).map(([key, value]) => [fields[key]?.id ?? key, value]));
}

/** The other way round: what the server keeps by field id, by the schema's keys. */
export function valuesOf<K extends TableKey>(table: K, fields: Fields) {
  const values = Object.entries(schema[table].fields).flatMap(([key, { id }]) => (id in fields ? [[key, fields[id]]] : []));
  return Object.fromEntries(values) as { readonly [field in FieldKey<K>]?: any };
}
