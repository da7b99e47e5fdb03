import { schema } from '../../../app/registry/schema.ts';
import type { DataRecord } from '../../database/records.ts';
import { all, always } from '../../database/sql.ts';
import { Refusal } from '../../refusal.ts';
import type { Rules, Write } from '../../rules.ts';
import { type FieldKey, fieldId, keyOfTable, type TableKey } from '../keys.ts';
import { completed } from './completed.ts';
import { atHome } from './homes.ts';
import { isMember, type Who } from './who.ts';

/** Who reads and who writes a collection. */
export interface Rule<K extends TableKey> {
  readonly read: Who;
  /** What all of them read. The other fields are empty for everybody but these people. */
  readonly open?: readonly FieldKey<K>[];
  readonly readRest?: Who;
  /** Whoever is signed in finds one of another studio by the exact value of this field, and sees what is open. */
  readonly foundBy?: FieldKey<K>;
  /** They change it; they also add and delete it, where nothing else stands. */
  readonly write: Who;
  readonly add?: Who;
  readonly delete?: Who;
  /** Who writes single fields instead. */
  readonly fields?: { readonly [field in FieldKey<K>]?: Who };
}
export type RuleTable = { readonly [K in TableKey]: Rule<K> };
type AnyRule = Omit<Rule<TableKey>, 'fields' | 'open' | 'foundBy'> & {
  readonly fields?: { readonly [field: string]: Who };
  readonly open?: readonly string[];
  readonly foundBy?: string;
};

/** By table id, with the ids of fields in place of their keys. */
const prepare = (table: RuleTable) =>
  new Map(
    Object.entries<AnyRule>(table).map(([name, rule]) => {
      const key = name as TableKey;
      const idOf = (field: string) => fieldId(key, field as FieldKey<TableKey>);
      const fields = new Map(Object.entries(rule.fields ?? {}).map(([field, people]) => [idOf(field), people]));
      const closed = new Set(Object.keys(schema[key].fields).flatMap(field => (rule.open?.includes(field) ? [] : idOf(field))));
      return [schema[key].id as string, { ...rule, key, fields, closed }];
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
    const byField = written.map(id => rule.fields.get(id) ?? (kind === 'update' ? rule.write : undefined));
    return [...new Set([kind === 'create' ? (rule.add ?? rule.write) : undefined, ...byField])].filter(who => who !== undefined);
  }

  return {
    reads({ id }, account) {
      const { key, read, readRest, closed } = prepared.get(id)!;
      const except = readRest?.rows(account) ?? always;
      return { rows: all([atHome(key, account), read.rows(account)]), ...(except !== always && { hidden: { fields: closed, except } }) };
    },
    writes: (write, account) => people(write, account).map(({ name, rows }) => ({ who: name, rows: rows(account) })),
    complete(write, account, find) {
      const key = keyOfTable.get(write.table.id)!;
      if (account && key !== 'Users' && !isMember(account)) throw new Refusal(403, 'Your studio has not approved your account yet.');
      return completed[key]?.(write, account, find) ?? write.fields;
    },
    findable: Object.fromEntries(findable),
    sendsPushes: account => pushers.rows(account) === always,
  };
}

const homeOf = (key: TableKey) => (schema[key].fields as { readonly Studio?: { readonly id: string } }).Studio?.id;
