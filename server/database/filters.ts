import type { ColumnCondition, ColumnFilter, RelationFilter } from '../../lib/definition/query.ts';
import { isMissing } from '../../lib/definition/texts.ts';
import { Refusal } from '../refusal.ts';
import { conditionOn } from './conditions.ts';
import { all, always, any, named, never, type Sql, sql } from './sql.ts';
import { type List, type Table, type Tables, targetOf } from './tables.ts';

/** The data as one person reads it, to select from in place of the tables: rows out of reach are missing, and hidden values are empty. */
export interface Reach {
  readonly rows: (table: Table) => Sql;
  /** The links of a many-to-many relation. */
  readonly links: (table: Table, list: List) => Sql;
}
/** For the server itself. */
export const everything: Reach = { rows: table => table.name, links: (_, { pairs }) => pairs!.name };

/** The rows that a relation field links with the records whose ids `others` gives. */
function linkedWith(tables: Tables, table: Table, fieldId: string, others: Sql, reach: Reach): Sql {
  const column = table.columns.get(fieldId);
  if (column) return sql`${column.name} IN (${others})`;
  const list = table.lists.get(fieldId)!;
  if (list.pairs) return sql`id IN (SELECT ${list.pairs.near} FROM ${reach.links(table, list)} WHERE ${list.pairs.far} IN (${others}))`;
  // With a record among them that belongs to nobody, SQL couldn't tell who isn't linked.
  const linked = sql`${named(list.id)} IS NOT NULL AND id IN (${others})`;
  return sql`id IN (SELECT ${named(list.id)} FROM ${reach.rows(tables.get(list.to)!)} WHERE ${linked})`;
}

/** Selects what somebody sees of a table. Nothing else counts as linked, or the rows that it is linked with would tell of it. */
const reached = (table: Table, condition: Sql, reach: Reach) => sql`SELECT id FROM ${reach.rows(table)} WHERE ${condition}`;

export function relationCondition(tables: Tables, table: Table, { fieldId, id, through }: RelationFilter, reach: Reach): Sql {
  const target = tables.get(targetOf(table, fieldId) ?? '');
  if (!target) throw new Refusal(400, `${table.label} has no relation "${fieldId}".`);
  if (through) return linkedWith(tables, table, fieldId, reached(target, relationCondition(tables, target, through, reach), reach), reach);
  if (id === undefined || id === null) return never;
  // The id by itself lets an index find the rows in order.
  const one = sql`${Number(id)}`;
  return all([linkedWith(tables, table, fieldId, one, reach), sql`EXISTS (${reached(target, sql`id = ${one}`, reach)})`]);
}

const idOf = (value: unknown) => Number(typeof value === 'object' ? (value as { id?: unknown }).id : value);

export const columnFilterCondition = (tables: Tables, table: Table, filter: ColumnFilter, reach: Reach) =>
  filter.length ? any(filter.map(group => all(group.map(condition => columnCondition(tables, table, condition, reach))))) : always;

/** A field that the table lacks, or never tells, holds nothing. */
function columnCondition(tables: Tables, table: Table, condition: ColumnCondition, reach: Reach): Sql {
  const { field, type: comparator, value } = condition;
  if (typeof field === 'string') {
    const list = table.lists.get(field);
    if (list) return listCondition(tables, table, field, comparator, value, reach);
    const column = table.columns.get(field);
    return column && column.type !== 'password' ? conditionOn(column.name, column.type, condition) : conditionOn(sql`NULL`, 'text', condition);
  }
  const main = table.columns.get(field.mainFieldId);
  const related = tables.get(main?.to ?? '');
  if (!main || !related) throw new Refusal(400, `${table.label} has no relation "${field.mainFieldId}".`);
  if (related.lists.has(field.id)) return sql`${main.name} IN (${reached(related, listCondition(tables, related, field.id, comparator, value, reach), reach)})`;
  if (field.id === 'id' && comparator === '==' && !isMissing(value))
    return relationCondition(tables, table, { fieldId: main.id, tableId: related.id, id: idOf(value) }, reach);
  const column = related.columns.get(field.id);
  if (!column || column.type === 'password') return conditionOn(sql`NULL`, 'text', condition);
  const found = sql`(SELECT ${column.name} FROM ${reach.rows(related)} WHERE id = ${table.name}.${main.name})`;
  return conditionOn(found, column.type, condition);
}

function listCondition(tables: Tables, table: Table, fieldId: string, comparator: string, value: unknown, reach: Reach): Sql {
  const missing = isMissing(value);
  const linked = linkedWith(tables, table, fieldId, reached(tables.get(targetOf(table, fieldId)!)!, missing ? always : sql`id = ${idOf(value)}`, reach), reach);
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
