import { type BindingSource, sourceTypes } from '../lib/definition/binding.ts';
import { aggregateKey, aggregateRowId } from '../lib/definition/query.ts';
import type { Row } from './database/database.ts';
import { type Sql, sql } from './database/sql.ts';
import type { Table } from './database/tables.ts';
import type { Definition } from './services.ts';

/** A value over a whole collection that a binding of the app definition shows. */
export interface Aggregate {
  readonly bindingId: string;
  readonly type: string;
  readonly fieldId?: string;
}

/** In SQL, and from the row that it gives to the value. */
const computed: { readonly [type: string]: { readonly select: (column: Sql) => Sql; readonly read: (row: Row) => unknown } } = {
  [sourceTypes.COUNT]: { select: () => sql`count(*) AS value`, read: row => row.value },
  [sourceTypes.MIN]: { select: column => sql`min(${column}) AS value`, read: row => row.value },
  [sourceTypes.MAX]: { select: column => sql`max(${column}) AS value`, read: row => row.value },
  [sourceTypes.SUM]: { select: column => sql`sum(${column}) AS value`, read: row => row.value },
  [sourceTypes.AVERAGE]: { select: column => sql`avg(${column}) AS value`, read: row => row.value },
  [sourceTypes.MIN_MAX]: {
    select: column => sql`min(${column}) AS low, max(${column}) AS high`,
    read: ({ low, high }) => (low === null ? null : [...new Set([low, high])]),
  },
};

/** The aggregates that a request names, if it names nothing else. */
export function aggregatesOf({ components }: Definition, componentId: string | undefined, bindingIds: readonly string[]): readonly Aggregate[] {
  const bindings = componentId && components && Object.hasOwn(components, componentId) ? (components[componentId]!.dataBindings ?? {}) : {};
  const found = bindingIds.flatMap(id => (Object.hasOwn(bindings, id) ? { bindingId: id, source: bindings[id]!.source as BindingSource } : []));
  return found.every(({ source }) => source.type in computed) ? found.map(({ bindingId, source: { type, fieldId } }) => ({ bindingId, type, fieldId })) : [];
}

const summed: readonly string[] = [sourceTypes.SUM, sourceTypes.AVERAGE];

/** Over the rows that `asked` gives. */
export const aggregateQuery = (table: Table, { type, fieldId = '' }: Aggregate, asked: Sql) => {
  const column = table.columns.get(fieldId);
  // SQL would add up texts, each as 0.
  const isFit = summed.includes(type) ? column?.type === 'number' : column?.type !== 'password';
  return sql`SELECT ${computed[type]!.select(column && isFit ? column.name : sql`NULL`)} FROM ${asked}`;
};

export const aggregateRow = (table: Table, datasourceId: string, { type, bindingId }: Aggregate, row: Row) => {
  const id = aggregateRowId(type, bindingId);
  return { id, _meta: { id, datasourceId, tableId: table.id }, [aggregateKey(table.id, type)]: computed[type]!.read(row) };
};
