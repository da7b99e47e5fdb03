import type { Datasource, FieldDefinition, RelationType } from '../../lib/definition/app.ts';
import { labelOf, type SchemaField } from './fields.ts';
import { schema } from './schema.ts';

export const datasourceId = 'eohyxj3dxnu41nn6cpom3mfim';

const relations: { readonly [type: string]: RelationType } = { one: 'belongsTo', has: 'hasMany', many: 'manyToMany' };
const tableIds: { readonly [key: string]: string } = Object.fromEntries(Object.entries(schema).map(([key, table]) => [key, table.id]));

const define = (field: SchemaField, key: string) =>
  ({ type: field.to ? { type: relations[field.type]!, tableId: tableIds[field.to]! } : field.type, name: labelOf(key, field) }) as FieldDefinition;

export const datasource: Datasource = {
  usersTableId: schema.Users.id,
  tables: Object.fromEntries(
    Object.values(schema).map(({ id, label, fields }) => [
      id,
      { name: label, fields: Object.fromEntries(Object.entries<SchemaField>(fields).map(([key, field]) => [field.id, define(field, key)])) },
    ]),
  ),
};
