import { isDeepStrictEqual } from 'node:util';
import { isEmail } from '../lib/definition/texts.ts';
import { type Aggregate, aggregateQuery, aggregateRow } from './aggregates.ts';
import { everything, type Reach } from './database/filters.ts';
import type { DataRecord, Faults, Fields, ListRequest } from './database/records.ts';
import { all, always, any, idsIn, named, type Sql, sql } from './database/sql.ts';
import { builtIns, type Table, targetOf } from './database/tables.ts';
import type { Push } from './pushes.ts';
import { askedBy, reachOf } from './reach.ts';
import { Refusal, signInFirst } from './refusal.ts';
import type { Find, Write } from './rules.ts';
import type { Services } from './services.ts';
import type { Session } from './sessions.ts';

const TAKEN = 'This email address already has an account.';
const GONE = 'This no longer exists.';
/**
 * Of a value of a person, in characters. Anybody may sign up, and lists of people bring everybody along: some hundred endless names would keep
 * every phone waiting.
 */
const LONGEST = 2000;

/** The records as one person reaches them. A write is made whole or not at all. */
export class Access {
  readonly #services: Services;
  readonly #session: Session | undefined;

  constructor(services: Services, session: Session | undefined) {
    this.#services = services;
    this.#session = session;
  }

  /** The user's own record as it stands now: what people reach changes with it. */
  get account(): DataRecord | undefined {
    const { records, users } = this.#services;
    return this.#session && records.find(users!, this.#session.userId, everything);
  }

  /** `asked` are rows of a table that the request knows without reaching them. */
  #reach(account = this.account, asked?: { readonly table: Table; readonly rows: Sql }): Reach {
    const { rules, records } = this.#services;
    if (!rules) return everything;
    if (!account) throw signInFirst();
    return reachOf(records.tables, table => {
      const reading = rules.reads(table, account);
      return table === asked?.table ? { ...reading, rows: any([reading.rows, asked.rows]) } : reading;
    });
  }

  /** What a list may tell. */
  reachFor(table: Table, request: ListRequest): Reach {
    const field = this.#services.rules?.findable?.[table.id];
    return this.#reach(this.account, field ? { table, rows: askedBy(table, field, request) } : undefined);
  }

  /** Values over the whole collection, as rows. */
  aggregate(table: Table, request: ListRequest, aggregates: readonly Aggregate[]) {
    const { records, database } = this.#services;
    const asked = records.asked(table, request, this.#reach());
    return aggregates.map(aggregate => aggregateRow(table, records.datasourceId, aggregate, database.get(aggregateQuery(table, aggregate, asked))!));
  }

  /** Selects those of the ids that are within reach. */
  #among(table: Table, ids: readonly number[]): Sql {
    return sql`SELECT id FROM ${this.#reach().rows(table)} WHERE id IN (${idsIn(ids)})`;
  }

  /** Sends a push to those of the people whom the sender reaches. */
  push(people: readonly number[], push: Push) {
    const { rules, users, pushes } = this.#services;
    const { account } = this;
    if (rules && !(account && rules.sendsPushes(account))) throw new Refusal(403, 'You can not send notifications.');
    pushes.send(sql`${this.#among(users!, people)} AND ${rules?.getsPushes ?? always}`, push);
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
      ...records.faults(table, fields, table === users ? LONGEST : undefined),
      ...Object.fromEntries(builtIns.filter(name => name in fields).map(name => [name, `The server itself writes "${name}".`])),
    };
    if (table !== users || !fields.email || faults.email) return faults;
    const email = String(fields.email);
    if (!isEmail(email)) return { ...faults, email: 'This is not an email address.' };
    const isTaken = database.get(sql`SELECT 1 FROM ${table.name} WHERE email = ${email} COLLATE NOCASE AND id IS NOT ${id ?? null}`);
    return isTaken ? { ...faults, email: TAKEN } : faults;
  }

  /** As this person reads them: whoever guesses a hidden link is refused, there or not. */
  #linked = (table: Table, fieldId: string, id: number) => this.#services.records.linked(table, fieldId, id, this.#reach());

  /** The write with only those fields whose values it changes. */
  #changes(write: Write): Write {
    const { records } = this.#services;
    const { table, before } = write;
    const [fault] = Object.values(this.faults(table, write.fields, before?.id));
    if (fault) throw new Refusal(fault === TAKEN ? 409 : 422, fault);
    const present = (id: string) => (before && table.lists.has(id) ? this.#linked(table, id, before.id) : before?.[id]);
    const changed = Object.entries(records.clean(table, write.fields)).filter(([id, value]) => !isSame(value, present(id)));
    return { ...write, fields: Object.fromEntries(changed) };
  }

  /** Refuses a write that the rules don't allow in this record as it stands. */
  #allow(write: Write, id: number, account = this.account) {
    const { rules, database } = this.#services;
    if (!rules) return;
    if (!account) throw signInFirst();
    for (const { rows, who } of rules.writes(write, account))
      if (!database.get(sql`SELECT 1 FROM ${write.table.name} WHERE id = ${id} AND ${rows}`)) throw new Refusal(403, `Only ${who} can do this.`);
  }

  /** The values as they will be written. */
  #complete(write: Write): Fields {
    const { records, rules } = this.#services;
    const find: Find = (tableId, id) => records.find(records.tables.get(tableId)!, Number(id), everything);
    return rules ? rules.complete(write, this.account, find) : write.fields;
  }

  /** The written record, if all of it lies within reach now: the record itself and what it was newly linked with. */
  #made(table: Table, id: number, fields: Fields, before?: DataRecord, account = this.account): DataRecord {
    const { records, database } = this.#services;
    const reach = this.#reach(account);
    for (const [fieldId, value] of Object.entries(fields)) {
      const to = records.tables.get(targetOf(table, fieldId) ?? '');
      if (!to || value === before?.[fieldId]) continue;
      const others = [value ?? []].flat() as number[];
      const reached = new Set(database.all(sql`SELECT id FROM ${reach.rows(to)} WHERE id IN (${idsIn(others)})`).map(row => row.id));
      const beyond = others.find(other => !reached.has(other));
      if (beyond !== undefined) this.find(to, beyond, [], reach);
    }
    return this.find(table, id, [], reach);
  }

  /** The record of which this one would be a second copy. */
  #twin(table: Table, fields: Fields): number | undefined {
    const { rules, database } = this.#services;
    const same = rules?.single?.[table.id] ?? [];
    if (!same.length || same.some(id => !fields[id])) return;
    return database.get(sql`SELECT id FROM ${table.name} WHERE ${all(same.map(id => sql`${named(id)} = ${fields[id] as number}`))}`)?.id as number | undefined;
  }

  /** Makes a record. With a key that was used before, gives the record that was made then. */
  create(table: Table, given: Fields, key?: string): DataRecord {
    const { records, database, rules, users } = this.#services;
    const isSignUp = !this.#session && table === users;
    if (rules && !this.#session && !isSignUp) throw signInFirst();
    /** Whoever signs up is the new account. */
    const maker = (id: number) => (isSignUp ? records.find(table, id, everything) : this.account);
    return database.transaction(() => {
      const by = this.#session?.userId ?? 0;
      const seen = key && database.get(sql`SELECT record FROM "server creations" WHERE key = ${key} AND by = ${by} AND "table" = ${table.id}`);
      if (seen) return this.#made(table, seen.record as number, {}, undefined, maker(seen.record as number));
      const write = this.#changes({ kind: 'create', table, fields: given });
      const fields = this.#complete(write);
      const twin = this.#twin(table, fields);
      const id = twin ?? records.create(table, fields);
      if (key) database.run(sql`INSERT INTO "server creations" (key, by, "table", record) VALUES (${key}, ${by}, ${table.id}, ${id})`);
      // This comes first: nobody takes part in what is gone, so the rules would only say who may write there.
      const made = this.#made(table, id, twin ? {} : fields, undefined, maker(id));
      this.#allow(write, id, maker(id));
      return made;
    });
  }

  /** Changes a record. With a key that was used before, changes nothing: the app has only asked again because the reply was lost. */
  update(table: Table, id: number, given: Fields, key?: string): DataRecord {
    const { records, database, users, sessions } = this.#services;
    return database.transaction(() => {
      const before = this.find(table, id);
      const by = this.#session?.userId ?? 0;
      const remember = sql`INSERT OR IGNORE INTO "server creations" (key, by, "table", record) VALUES (${key ?? null}, ${by}, ${table.id}, ${id})`;
      if (key && !database.run(remember).changes) return before;
      const write = this.#changes({ kind: 'update', table, before, fields: given });
      this.#allow(write, id);
      const fields = this.#complete(write);
      const account = this.account;
      records.update(table, id, fields);
      this.#allow(write, id, account);
      if (table === users && 'password' in fields) sessions.passwordChanged(id, this.#session);
      return this.#made(table, id, fields, before);
    });
  }

  delete(table: Table, id: number) {
    const { records, database } = this.#services;
    database.transaction(() => {
      this.#allow({ kind: 'delete', table, before: this.find(table, id), fields: {} }, id);
      records.delete(table, id);
    });
  }

  /** Linking twice is linking once, and a link that isn't there counts as removed. */
  setLink(table: Table, id: number, fieldId: string, other: number, linked: boolean) {
    const { records, database, rules } = this.#services;
    const to = records.tables.get(targetOf(table, fieldId) ?? '');
    if (!to) throw new Refusal(400, `${table.label} has no relation "${fieldId}".`);
    const list = table.lists.get(fieldId);
    database.transaction(() => {
      const record = this.find(table, id);
      if (!linked && !records.find(to, other, everything)) return;
      if (list && !list.pairs) return this.setLink(to, other, fieldId, id, linked);
      const otherRecord = this.find(to, other);
      if (list?.pairs) {
        if (this.#linked(table, fieldId, id).includes(other) === linked) return;
        rules?.link?.(fieldId, record, otherRecord);
        const write: Write = { kind: 'update', table, before: record, fields: { [fieldId]: [other] } };
        this.#allow(write, id);
        records[linked ? 'link' : 'unlink'](list.pairs, id, other);
        this.#allow(write, id);
      } else if ((record[fieldId] === other) !== linked) this.update(table, id, { [fieldId]: linked ? other : null });
    });
  }
}

/** Nothing reads like "no" and like an empty list, and lists have no order. */
const isSame = (one: unknown, other: unknown) => isDeepStrictEqual(plain(one), plain(other));
function plain(value: unknown) {
  if (Array.isArray(value)) return value.length ? new Set(value) : undefined;
  return value === false ? undefined : (value ?? undefined);
}
