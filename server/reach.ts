import { fold } from '../lib/definition/texts.ts';
import type { Reach } from './database/filters.ts';
import type { ListRequest } from './database/records.ts';
import { always, any, join, never, type Sql, sql } from './database/sql.ts';
import type { List, Table, Tables } from './database/tables.ts';
import type { Reading } from './rules.ts';

/** What the rules let somebody read. SQLite melts these queries into those around them, so they use the same indexes. */
export function reachOf(tables: Tables, reads: (table: Table) => Reading): Reach {
  const known = new Map<Table, Sql>();
  const links = (table: Table, list: List) => {
    const pairs = list.pairs!;
    const ends = [
      [table, pairs.near],
      [tables.get(list.to)!, pairs.far],
    ] as const;
    const told = ends.map(([end, column]) => {
      const except = reads(end).hidden.get(list.id);
      return except ? sql`${column} IN (SELECT id FROM ${end.name} WHERE ${except})` : always;
    });
    // What one of the ends tells is no secret.
    const isTold = any(told);
    return isTold === always ? pairs.name : sql`(SELECT * FROM ${pairs.name} WHERE ${isTold})`;
  };
  return {
    links,
    rows(table) {
      if (!known.has(table)) known.set(table, select(table, reads(table)));
      return known.get(table)!;
    },
  };
}

function select(table: Table, { rows, hidden }: Reading): Sql {
  const columns = [...table.columns.values()].map(({ id, name }) => {
    const except = hidden.get(id);
    if (!except) return name;
    return except === never ? sql`NULL AS ${name}` : sql`CASE WHEN ${except} THEN ${name} END AS ${name}`;
  });
  return sql`(SELECT ${hidden.size ? join(columns, ', ') : sql`*`} FROM ${table.name} WHERE ${rows})`;
}

/** The rows whose value of this field the request knows and asks for. */
export function askedBy(table: Table, field: string, { columnFilter = [] }: ListRequest): Sql {
  const values = columnFilter
    .flat()
    .flatMap(condition => (condition.field === field && condition.type === '==' && condition.value ? [String(condition.value)] : []));
  return any(values.map(value => sql`folded(${table.columns.get(field)!.name}) = ${fold(value)}`));
}
