import type { Datasource, FieldDefinition, FieldType, RelationType } from '../../lib/definition/app.ts';
import { named, type Sql, sql } from './sql.ts';

export interface Column {
  readonly id: string;
  readonly name: Sql;
  readonly label: string;
  /** "id": the number of a record, its own or that of the one it belongs to. */
  readonly type: Exclude<FieldType, object> | 'id';
  /** The table of the record that it belongs to. */
  readonly to?: string;
}

/** The end of a relation that lists records: those whose column names this record, or those that stand with it in a table of pairs. */
export interface List {
  readonly id: string;
  readonly to: string;
  readonly pairs?: Pairs;
}
/** The table of a many-to-many relation, seen from one of its ends. */
export type Pairs = { readonly name: Sql; readonly near: Sql; readonly far: Sql };

export interface Table {
  readonly id: string;
  readonly name: Sql;
  readonly label: string;
  readonly columns: ReadonlyMap<string, Column>;
  readonly lists: ReadonlyMap<string, List>;
  /** How its records stand where nothing else tells them apart. */
  readonly order: readonly Sql[];
}
export type Tables = ReadonlyMap<string, Table>;

/** Every record has them, and the server alone writes them. */
export const builtIns: readonly string[] = ['id', 'created_at', 'updated_at'];

/** The table to which a relation field leads. */
export const targetOf = (table: Table, fieldId: string) => table.columns.get(fieldId)?.to ?? table.lists.get(fieldId)?.to;

const relationOf = ({ type }: FieldDefinition): { readonly type: RelationType; readonly tableId: string } | undefined =>
  typeof type === 'object' ? type : undefined;

/** Text fields by which a table's records stand when nobody asks for another order, by table id. Others stand as they were made. */
export type Orders = { readonly [tableId: string]: readonly string[] };

/** How a datasource lies in SQLite: a column for each field that holds something, a table of pairs for each many-to-many relation. */
export function tablesOf(datasource: Datasource, orders: Orders = {}): Tables {
  const definitions = datasource.tables ?? {};
  const builtIn = (id: string, type: Column['type']): [string, Column] => [id, { id, name: named(id), label: id, type }];

  return new Map(
    Object.entries(definitions).map(([tableId, definition]) => {
      const columns = new Map<string, Column>([builtIn('id', 'id'), builtIn('created_at', 'date'), builtIn('updated_at', 'date')]);
      const lists = new Map<string, List>();
      for (const [id, field] of Object.entries(definition.fields)) {
        if (columns.has(id)) continue;
        const relation = relationOf(field);
        const label = field.name ?? id;
        if (relation && !definitions[relation.tableId])
          throw Error(`Field ${id} of table ${tableId} leads to table ${relation.tableId}, which the datasource lacks.`);
        if (!relation) columns.set(id, { id, name: named(id), label, type: field.type as Column['type'] });
        else if (relation.type === 'belongsTo') columns.set(id, { id, name: named(id), label, type: 'id', to: relation.tableId });
        else lists.set(id, { id, to: relation.tableId, pairs: relation.type === 'manyToMany' ? pairsOf(id, tableId, relation.tableId) : undefined });
      }
      const order = [...(orders[tableId] ?? []).map(id => sql`sortKey(${named(id)})`), sql`id`];
      return [tableId, { id: tableId, name: named(tableId), label: definition.name ?? tableId, columns, lists, order }];
    }),
  );
}

/** Both ends come to the same table of pairs. */
function pairsOf(fieldId: string, from: string, to: string): Pairs {
  const [first, second] = [from, to].sort();
  const ends = [sql`"first"`, sql`"second"`] as const;
  const [near, far] = from === first ? ends : [ends[1], ends[0]];
  return { name: named([fieldId, first, second].join(' ')), near, far };
}
