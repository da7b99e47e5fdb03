import type { Datasource, FieldDefinition, RelationType } from '../../lib/definition/app.ts';
import { schema } from './schema.ts';

export const datasourceId = 'eohyxj3dxnu41nn6cpom3mfim';

type SchemaField = { readonly type: string; readonly to?: string; readonly id: string; readonly label?: string };
const relations: { readonly [type: string]: RelationType } = { one: 'belongsTo', has: 'hasMany', many: 'manyToMany' };
const tableIds: { readonly [key: string]: string } = Object.fromEntries(Object.entries(schema).map(([key, table]) => [key, table.id]));

const define = ({ type, to, label }: SchemaField, key: string) =>
  ({ type: to ? { type: relations[type]!, tableId: tableIds[to]! } : type, name: label ?? key.replace(/(?<=[a-z])(?=[A-Z])/g, ' ') }) as FieldDefinition;

export const datasource: Datasource = {
  usersTableId: schema.Users.id,
  tables: Object.fromEntries(
    Object.values(schema).map(({ id, label, fields }) => [
      id,
      { name: label, fields: Object.fromEntries(Object.entries<SchemaField>(fields).map(([key, field]) => [field.id, define(field, key)])) },
    ]),
  ),
};
