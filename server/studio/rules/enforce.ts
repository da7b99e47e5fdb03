import { schema } from '../../../app/registry/schema.ts';
import type { DataRecord } from '../../database/records.ts';
import { all, always } from '../../database/sql.ts';
import { Refusal } from '../../refusal.ts';
import type { Rules, Write } from '../../rules.ts';
import { type FieldKey, fieldId, keyOfTable, type TableKey } from '../keys.ts';
import { completed } from './completed.ts';
import { atHome } from './homes.ts';
import { refuseSettled } from './settled.ts';
import { is, isMember, type Who } from './who.ts';

/** Who reads and who writes a collection. */
interface Rule<Field extends string> {
  readonly read: Who;
  /** The fields that all readers see. The other fields are empty, except for the people in `readRest`. */
  readonly open?: readonly Field[];
  readonly readRest?: Who;
  /** Who reads single fields instead. Links that the other end of a relation tells are read all the same. */
  readonly readFields?: { readonly [field in Field]?: Who };
  /** Whoever is signed in finds one of another studio by the whole value of this field, and sees what is open. */
  readonly foundBy?: Field;
  /** There is only one record with the same values in these fields, however often people add it, and also when they do so at the same time. */
  readonly single?: readonly Field[];
  /** Who changes the records. Without `add` and `delete`, these people also add and delete them. */
  readonly write: Who;
  readonly add?: Who;
  readonly delete?: Who;
  /** Who writes single fields instead. */
  readonly writeFields?: { readonly [field in Field]?: Who };
}
export type RuleTable = { readonly [K in TableKey]: Rule<FieldKey<K>> };

/** By table id, with the ids of fields in place of their keys. */
const prepare = (table: RuleTable) =>
  new Map(
    Object.entries<Rule<string>>(table).map(([name, rule]) => {
      const key = name as TableKey;
      const idOf = (field: string) => fieldId(key, field as FieldKey<TableKey>);
      const writers = new Map(Object.entries(rule.writeFields ?? {}).map(([field, people]) => [idOf(field), people]));
      const readerOf = (field: string) => rule.readFields?.[field] ?? (rule.open?.includes(field) ? undefined : rule.readRest);
      const readers = [...Map.groupBy(Object.keys(schema[key].fields), readerOf)].flatMap(([people, fields]) =>
        people ? { people, ids: fields.map(idOf) } : [],
      );
      return [schema[key].id as string, { ...rule, key, readers, writers, single: rule.single?.map(idOf) ?? [] }];
    }),
  );

export function enforce(table: RuleTable, pushers: Who): Rules {
  const prepared = prepare(table);
  const findable = [...prepared].flatMap(([id, { key, foundBy }]) => (foundBy ? [[id, fieldId(key, foundBy as FieldKey<TableKey>)]] : []));

  /** Whose word counts for a write. */
  function people({ kind, table, fields }: Write, account: DataRecord): readonly Who[] {
    const rule = prepared.get(table.id)!;
    if (kind === 'delete') return [rule.delete ?? rule.write];
    // Forms write the own studio along, also those of people who may write little else.
    const written = Object.keys(fields).filter(id => id !== homeOf(rule.key) || fields[id] !== account[fieldId('Users', 'Studio')]);
    const byField = written.map(id => rule.writers.get(id) ?? (kind === 'update' ? rule.write : undefined));
    return [...new Set([kind === 'create' ? (rule.add ?? rule.write) : undefined, ...byField])].filter(who => who !== undefined);
  }

  return {
    reads({ id }, account) {
      const { key, read, readers } = prepared.get(id)!;
      const closed = readers.map(({ people, ids }) => ({ ids, except: people.rows(account) })).filter(({ except }) => except !== always);
      const hidden = new Map(closed.flatMap(({ ids, except }) => ids.map(id => [id, except] as const)));
      return { rows: all([atHome(key, account), read.rows(account)]), hidden };
    },
    writes: (write, account) => people(write, account).map(({ name, rows }) => ({ who: name, rows: rows(account) })),
    complete(write, account, find) {
      const key = keyOfTable.get(write.table.id)!;
      if (account && key !== 'Users' && !isMember(account)) throw new Refusal(403, 'Your studio has not approved your account yet.');
      return completed[key]?.(write, account, find) ?? write.fields;
    },
    link: refuseSettled,
    findable: Object.fromEntries(findable),
    single: Object.fromEntries([...prepared].map(([id, { single }]) => [id, single])),
    sendsPushes: account => pushers.rows(account) === always,
    // Whoever was blocked is still named as a child's guardian, or as the assistant of a class.
    getsPushes: is('Users', 'Approved'),
  };
}

const homeOf = (key: TableKey) => (schema[key].fields as { readonly Studio?: { readonly id: string } }).Studio?.id;
