import { type Aggregate, aggregateQuery, aggregateRow } from './aggregates.ts';
import type { Reach } from './database/filters.ts';
import { type DataRecord, type Faults, type Fields, idsIn, type ListRequest } from './database/records.ts';
import { always, any, type Sql, sql } from './database/sql.ts';
import { builtIns, type Table, targetOf } from './database/tables.ts';
import { Refusal } from './refusal.ts';
import type { Write } from './rules.ts';
import type { Services } from './services.ts';
import type { Session } from './sessions.ts';

const everything: Reach = () => always;
const TAKEN = 'This email address already has an account.';
const GONE = 'This no longer exists.';

/** The records as one person reaches them. A write is made whole or not at all. */
export class Access {
  readonly #services: Services;
  readonly #session: Session | undefined;

  constructor(services: Services, session: Session | undefined) {
    this.#services = services;
    this.#session = session;
  }

  /** As it stands now: what people reach changes with their own record. */
  get #account(): DataRecord | undefined {
    const { records, users } = this.#services;
    return this.#session && records.find(users!, this.#session.userId, everything);
  }

  #reach(account = this.#account): Reach {
    const { rules } = this.#services;
    if (rules && !account) throw new Refusal(403, 'Please sign in first.');
    return rules ? table => rules.reach(table, account!) : everything;
  }

  list(table: Table, request: ListRequest): DataRecord[] {
    const { records, rules, database } = this.#services;
    const reach = this.#reach();
    const findable = rules?.findable?.[table.id];
    const shown = [...builtIns, ...(findable?.shows ?? [])];
    const beyond = findable && known(table, findable.by, shown, request);
    if (!beyond) return records.list(table, request, reach);
    const found = records.list(table, { ...request, beyond }, reach);
    const ids = found.map(record => record.id);
    const reached = new Set(database.all(this.among(table, ids)).map(row => row.id));
    return found.map(record => (reached.has(record.id) ? record : (Object.fromEntries([...shown, '_meta'].map(id => [id, record[id]])) as DataRecord)));
  }

  /** Values over the whole collection, as rows. */
  aggregate(table: Table, request: ListRequest, aggregates: readonly Aggregate[]) {
    const { records, database } = this.#services;
    const condition = records.condition(table, request, this.#reach());
    return aggregates.map(aggregate => aggregateRow(table, records.datasourceId, aggregate, database.get(aggregateQuery(table, aggregate, condition))!));
  }

  /** Selects those of the ids that are within reach. */
  among(table: Table, ids: readonly number[]): Sql {
    return sql`SELECT id FROM ${table.name} WHERE id IN (${idsIn(ids)}) AND ${this.#reach()(table)}`;
  }

  find(table: Table, id: number, includes?: readonly string[], reach = this.#reach()): DataRecord {
    const { records } = this.#services;
    const record = records.find(table, id, reach, includes);
    if (record) return record;
    throw records.find(table, id, everything) ? new Refusal(403, 'You have no access to this.') : new Refusal(404, GONE);
  }

  /** What is wrong with the values of a write, before any rule is asked. */
  faults(table: Table, fields: Fields, id?: number): Faults {
    const { records, users, database } = this.#services;
    const faults = {
      ...records.faults(table, fields),
      ...Object.fromEntries(builtIns.filter(name => name in fields).map(name => [name, `The server itself writes "${name}".`])),
    };
    if (table !== users || !fields.email || faults.email) return faults;
    const email = String(fields.email);
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return { ...faults, email: 'This is not an email address.' };
    const isTaken = database.get(sql`SELECT 1 FROM ${table.name} WHERE email = ${email} COLLATE NOCASE AND id IS NOT ${id ?? null}`);
    return isTaken ? { ...faults, email: TAKEN } : faults;
  }

  /** The values as they will be written. */
  #accept(write: Write): Fields {
    const { records, rules } = this.#services;
    const [fault] = Object.values(this.faults(write.table, write.fields, write.before?.id));
    if (fault) throw new Refusal(fault === TAKEN ? 409 : 422, fault);
    const fields = records.clean(write.table, write.fields);
    return rules
      ? rules.check({ ...write, fields }, this.#account, (tableId, id) => records.find(records.tables.get(tableId)!, Number(id), everything))
      : fields;
  }

  /** The written record, if all of it lies within reach now: the record itself and what it was newly linked with. */
  #made(table: Table, id: number, fields: Fields, before?: DataRecord, account = this.#account): DataRecord {
    const { records, database } = this.#services;
    const reach = this.#reach(account);
    for (const [fieldId, value] of Object.entries(fields)) {
      const to = records.tables.get(targetOf(table, fieldId) ?? '');
      if (!to || value === before?.[fieldId]) continue;
      const others = [value ?? []].flat() as number[];
      const reached = new Set(database.all(sql`SELECT id FROM ${to.name} WHERE id IN (${idsIn(others)}) AND ${reach(to)}`).map(row => row.id));
      const beyond = others.find(other => !reached.has(other));
      if (beyond !== undefined) this.find(to, beyond, [], reach);
    }
    return this.find(table, id, [], reach);
  }

  /** With a key that was seen before it gives the record that was made then. */
  create(table: Table, given: Fields, key?: string): DataRecord {
    const { records, database, users } = this.#services;
    return database.transaction(() => {
      const by = this.#session?.userId ?? 0;
      const seen = key && database.get(sql`SELECT record FROM "server creations" WHERE key = ${key} AND by = ${by} AND "table" = ${table.id}`);
      const fields = seen ? {} : this.#accept({ kind: 'create', table, fields: given });
      const id = seen ? (seen.record as number) : records.create(table, fields);
      if (key && !seen) database.run(sql`INSERT INTO "server creations" (key, by, "table", record) VALUES (${key}, ${by}, ${table.id}, ${id})`);
      // Whoever signs up reaches the new account.
      return this.#made(table, id, fields, undefined, !this.#session && table === users ? records.find(table, id, everything) : this.#account);
    });
  }

  /** With a key that was seen before it changes nothing: the app asks again when the reply was lost. */
  update(table: Table, id: number, given: Fields, key?: string): DataRecord {
    const { records, database, users, sessions } = this.#services;
    return database.transaction(() => {
      const before = this.find(table, id);
      const by = this.#session?.userId ?? 0;
      const remember = sql`INSERT OR IGNORE INTO "server creations" (key, by, "table", record) VALUES (${key ?? null}, ${by}, ${table.id}, ${id})`;
      if (key && !database.run(remember).changes) return before;
      const fields = this.#accept({ kind: 'update', table, before, fields: given });
      records.update(table, id, fields);
      if (table === users && 'password' in fields) sessions.passwordChanged(id, this.#session);
      return this.#made(table, id, fields, before);
    });
  }

  delete(table: Table, id: number) {
    const { records, database } = this.#services;
    database.transaction(() => {
      this.#accept({ kind: 'delete', table, before: this.find(table, id), fields: {} });
      records.delete(table, id);
    });
  }

  /** Linking twice is linking once, and a link that isn't there counts as removed. */
  setLink(table: Table, id: number, fieldId: string, other: number, linked: boolean) {
    const { records, database } = this.#services;
    const to = records.tables.get(targetOf(table, fieldId) ?? '');
    if (!to) throw new Refusal(400, `${table.label} has no relation "${fieldId}".`);
    const list = table.lists.get(fieldId);
    database.transaction(() => {
      const record = this.find(table, id);
      if (!linked && !records.find(to, other, everything)) return;
      if (list && !list.pairs) return this.setLink(to, other, fieldId, id, linked);
      this.find(to, other);
      if (list?.pairs) records[linked ? 'link' : 'unlink'](list.pairs, id, other);
      else if ((record[fieldId] === other) !== linked) this.update(table, id, { [fieldId]: linked ? other : null });
    });
  }
}

/** The rows of which a request knows a value, if it asks about nothing that they don't show. */
function known(table: Table, by: string, shown: readonly string[], { filter, columnFilter = [], sort }: ListRequest): Sql | undefined {
  const conditions = columnFilter.flat();
  const asked = [sort?.replace(/^-/, '') || by, ...conditions.map(({ field }) => field)];
  if (filter || !asked.every(field => typeof field === 'string' && shown.includes(field))) return undefined;
  const values = conditions.flatMap(({ field, type, value }) => (field === by && type === '==' && value ? [String(value)] : []));
  return values.length ? any(values.map(value => sql`${table.columns.get(by)!.name} = ${value}`)) : undefined;
}
