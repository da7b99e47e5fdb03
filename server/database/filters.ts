import type { ColumnCondition, ColumnFilter, RelationFilter } from '../../lib/definition/query.ts';
import { Refusal } from '../refusal.ts';
import { conditionOn } from './conditions.ts';
import { all, always, any, named, never, type Sql, sql } from './sql.ts';
import { type Table, type Tables, targetOf } from './tables.ts';

/** Which rows of a table someone may see. */
export type Reach = (table: Table) => Sql;

/** The rows that a relation field links with the records whose ids `others` gives. */
export function linkedWith(tables: Tables, table: Table, fieldId: string, others: Sql): Sql {
  const column = table.columns.get(fieldId);
  if (column?.type === 'id') return sql`${column.name} IN (${others})`;
  const list = table.lists.get(fieldId);
  if (!list) throw new Refusal(400, `${table.label} has no relation "${fieldId}".`);
  return list.pairs
    ? sql`id IN (SELECT ${list.pairs.near} FROM ${list.pairs.name} WHERE ${list.pairs.far} IN (${others}))`
    : sql`id IN (SELECT ${named(list.id)} FROM ${tables.get(list.to)!.name} WHERE id IN (${others}))`;
}

export function relationCondition(tables: Tables, table: Table, { fieldId, id, through }: RelationFilter): Sql {
  if (!through) return id === undefined || id === null ? never : linkedWith(tables, table, fieldId, sql`${Number(id)}`);
  const target = tables.get(targetOf(table, fieldId) ?? '');
  if (!target) throw new Refusal(400, `${table.label} has no relation "${fieldId}".`);
  return linkedWith(tables, table, fieldId, sql`SELECT id FROM ${target.name} WHERE ${relationCondition(tables, target, through)}`);
}

export const columnFilterCondition = (tables: Tables, table: Table, filter: ColumnFilter, reach: Reach) =>
  filter.length ? any(filter.map(group => all(group.map(condition => columnCondition(tables, table, condition, reach))))) : always;

/** A field that the table lacks, or never tells, holds nothing. */
function columnCondition(tables: Tables, table: Table, condition: ColumnCondition, reach: Reach): Sql {
  const { field, type: comparator, value } = condition;
  if (typeof field === 'string') {
    const list = table.lists.get(field);
    if (list) return listCondition(tables, table, field, comparator, value);
    const column = table.columns.get(field);
    return column && column.type !== 'password' ? conditionOn(column.name, column.type, condition) : conditionOn(sql`NULL`, 'text', condition);
  }
  const main = table.columns.get(field.mainFieldId);
  const related = tables.get(main?.to ?? '');
  if (!main || !related) throw new Refusal(400, `${table.label} has no relation "${field.mainFieldId}".`);
  if (related.lists.has(field.id)) {
    const owners = sql`SELECT id FROM ${related.name} WHERE ${listCondition(tables, related, field.id, comparator, value)} AND ${reach(related)}`;
    return sql`${main.name} IN (${owners})`;
  }
  const column = related.columns.get(field.id);
  if (!column || column.type === 'password') return conditionOn(sql`NULL`, 'text', condition);
  const found = sql`(SELECT ${column.name} FROM ${related.name} AS related WHERE related.id = ${table.name}.${main.name} AND ${reach(related)})`;
  return conditionOn(found, column.type, condition);
}

function listCondition(tables: Tables, table: Table, fieldId: string, comparator: string, value: unknown): Sql {
  const missing = value === undefined || value === null || value === '';
  const id = Number(typeof value === 'object' ? (value as { id?: unknown } | null)?.id : value);
  const others = missing ? sql`SELECT id FROM ${tables.get(targetOf(table, fieldId)!)!.name}` : sql`${id}`;
  const linked = linkedWith(tables, table, fieldId, others);
  switch (comparator) {
    case 'listContains': // Without a comparison: an empty list.
      return missing ? sql`NOT ${linked}` : linked;
    case 'listNotContains':
      return missing ? linked : sql`NOT ${linked}`;
    case '==':
      return missing ? sql`NOT ${linked}` : never;
    case '!=':
      return missing ? linked : always;
    default:
      throw new Refusal(400, `A list can't be compared with "${comparator}".`);
  }
}
