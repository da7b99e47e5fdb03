import { countKey, valueKey } from '../../lib/definition/query.ts';
import { Refusal } from '../refusal.ts';
import type { Row } from './database.ts';
import type { Reach } from './filters.ts';
import type { DataRecord, ListRequest, Records } from './records.ts';
import { idsIn, type Sql, sql } from './sql.ts';
import { type Table, targetOf } from './tables.ts';
import { kinds } from './values.ts';

/** In characters. The largest reply to a screen has two million, in a studio of 1,500 students. */
const LONGEST = 10_000_000;
/** What a field adds to a reply besides its text. */
const NAME = 35;

/** What a request wants to know besides the records themselves. */
type Along = Pick<ListRequest, 'includes' | 'counts'>;
/** How often each record stands in the reply, by id. */
type Times = ReadonlyMap<unknown, number>;
/** Records that are being written out. */
interface Told {
  readonly table: Table;
  readonly records: readonly { readonly id: number; [field: string]: unknown }[];
  readonly times?: Times;
}

/**
 * Records as the app gets them, with those that they bring along. One that many others bring along stands there as often, so a path back and
 * forth between two tables makes more of them than there are. That would hold up everybody, or end the server, and is refused before it is written.
 */
export class Reply {
  readonly #records: Records;
  readonly #reach: Reach;
  /** How many characters still have room. */
  #room: number;

  constructor(records: Records, reach: Reach, longest = LONGEST) {
    this.#records = records;
    this.#reach = reach;
    this.#room = longest;
  }

  /** The rows that the query selects. Without `times` each of them stands there once. */
  tell(table: Table, query: Sql, { includes = [], counts = [] }: Along, times?: Times): DataRecord[] {
    const records = this.#read(table, query, times);
    if (!records.length) return records;
    const told = { table, records, times };
    for (const id of counts) this.#count(told, id);
    const countsOf = firstSteps(counts.filter(path => path.includes('.')));
    for (const [id, further] of firstSteps([...includes, ...countsOf.keys()])) this.#include(told, id, { includes: further, counts: countsOf.get(id) });
    return records;
  }

  #read(table: Table, query: Sql, times?: Times) {
    const { database, datasourceId } = this.#records;
    const columns = [...table.columns.values()].filter(column => column.type !== 'password');
    const records: { id: number; [field: string]: unknown }[] = [];
    for (const row of database.each(query)) {
      this.#room -= lengthOf(row) * (times?.get(row.id) ?? 1);
      if (this.#room < 0) throw new Refusal(413, 'This is too much at once.');
      const record: (typeof records)[number] = { id: row.id as number };
      for (const { id, type } of columns) record[id] = row[id] === null ? null : kinds[type].read(row[id]!);
      record._meta = { id: row.id, datasourceId, tableId: table.id };
      records.push(record);
    }
    return records;
  }

  #count({ table, records }: Told, id: string) {
    const list = table.lists.get(id);
    if (!list) return;
    const links = this.#records.links(table, list, records, this.#reach);
    const found = this.#records.database.all(sql`SELECT owner, count(*) AS count FROM (${links}) GROUP BY owner`);
    const byOwner = new Map(found.map(({ owner, count }) => [owner, count]));
    for (const record of records) record[countKey(id)] = byOwner.get(record.id) ?? 0;
  }

  #include({ table, records, times }: Told, id: string, along: Along) {
    const { tables, database } = this.#records;
    const list = table.lists.get(id);
    const to = tables.get(targetOf(table, id) ?? '');
    if (!to) return;
    const links: readonly { readonly owner?: unknown; readonly other?: unknown }[] = list
      ? database.all(this.#records.links(table, list, records, this.#reach))
      : records.flatMap(record => (record[id] ? { owner: record.id, other: record[id] } : []));
    const brought = new Map<unknown, number>();
    for (const { owner, other } of links) brought.set(other, (brought.get(other) ?? 0) + (times?.get(owner) ?? 1));
    const others = this.tell(to, sql`SELECT * FROM ${this.#reach.rows(to)} WHERE id IN (${idsIn(brought.keys())}) ORDER BY id`, along, brought);
    const found = new Map(others.map(record => [record.id as unknown, record]));
    if (!list) for (const record of records) record[valueKey(id)] = found.get(record[id]) ?? null;
    else {
      const byOwner = Map.groupBy(links, link => link.owner);
      for (const record of records) record[valueKey(id)] = (byOwner.get(record.id) ?? []).map(({ other }) => found.get(other));
    }
  }
}

function lengthOf(row: Row) {
  let length = 0;
  for (const value of Object.values(row)) length += NAME + (typeof value === 'string' ? value.length : 0);
  return length;
}

/** "a,a.b,c" → a with [b], c with []. */
function firstSteps(paths: readonly string[]) {
  const steps = new Map<string, string[]>();
  for (const path of paths) {
    const [first, ...further] = path.split('.');
    if (!steps.has(first!)) steps.set(first!, []);
    if (further.length) steps.get(first!)!.push(further.join('.'));
  }
  return steps;
}
