import { datasource } from '../../../app/registry/datasource.ts';
import { groups } from '../../../app/registry/groups.ts';
import { schema } from '../../../app/registry/schema.ts';
import type { DataRecord } from '../../database/records.ts';
import { all, always, any, join, named, never, type Sql, sql } from '../../database/sql.ts';
import { tablesOf } from '../../database/tables.ts';
import { type FieldKey, fieldId, type TableKey } from '../keys.ts';

/** Some of the people: by what they are in the studio, or by what a record has to do with them. */
export interface Who {
  /** As in "Only … can do this." */
  readonly name: string;
  /** The rows of a table in which an account is one of them. */
  readonly rows: (account: DataRecord) => Sql;
}

const has = (account: DataRecord, flag: FieldKey<'Users'>) => account[fieldId('Users', flag)] === true;
/** Anybody who isn't a member reaches only their own account, and the studio that it belongs to. */
export const isMember = (account: DataRecord) => has(account, 'Approved') && !has(account, 'IsPortalUser');

/** Members that carry one of these flags. */
const role = (name: string, ...flags: readonly FieldKey<'Users'>[]): Who => ({
  name,
  rows: account => (isMember(account) && flags.some(flag => has(account, flag)) ? always : never),
});
export const owners = role('owners', 'IsOwner');
export const admins = role('owners and admins', ...groups.admins);
export const staff = role('staff', ...groups.staff);
export const crew = role('staff and the crew of shows', ...groups.crew);
export const assistants = role('assistants', 'IsAssistant');
export const studio = role('members of the studio', 'Approved');
/** Approved or not. */
export const whoeverBelongs: Who = { name: 'people of the studio', rows: account => sql`id = ${account[fieldId('Users', 'Studio')] as number | null}` };
export const nobody: Who = { name: 'the server', rows: () => never };

/** What somebody has to do with a record, or with the one that a field of it names. */
type Of = <K extends TableKey>(key?: K, field?: FieldKey<K>) => Who;
const column = <K extends TableKey>(key?: K, field?: FieldKey<K>) => named(key && field ? fieldId(key, field) : 'id');

export const themselves: Of = (key, field) => ({ name: 'the person themselves', rows: account => sql`${column(key, field)} = ${account.id}` });

/** The records that an account is linked with. */
function linkedBy(relation: FieldKey<'Users'>) {
  const { name, near, far } = tablesOf(datasource).get(schema.Users.id)!.lists.get(fieldId('Users', relation))!.pairs!;
  return (account: DataRecord) => sql`SELECT ${far} FROM ${name} WHERE ${near} = ${account.id}`;
}
const [students, conversations] = [linkedBy('Students'), linkedBy('Conversations')];
export const guardians: Of = (key, field) => ({
  name: "the student's guardians",
  rows: account => (isMember(account) && has(account, 'IsGuardian') ? sql`${column(key, field)} IN (${students(account)})` : never),
});
export const participants: Of = (key, field) => ({
  name: 'those who take part',
  rows: account => (isMember(account) ? sql`${column(key, field)} IN (${conversations(account)})` : never),
});

export const anyOf = (...people: readonly Who[]): Who => ({
  name: people.map(({ name }) => name).join(' or '),
  rows: account => any(people.map(({ rows }) => rows(account))),
});
/** Nobody does it to the own account. */
export const forOthers = ({ name, rows }: Who): Who => ({ name: `other ${name}`, rows: account => all([sql`id <> ${account.id}`, rows(account)]) });

/** Where a collection holds several kinds of records: the first kind that a record is of decides. */
export const byKind = (...kinds: readonly (readonly [kind: Sql, people: Who])[]): Who => ({
  name: [...new Set(kinds.map(([, { name }]) => name))].join(' or '),
  rows(account) {
    const cases = kinds.map(([kind, { rows }]) => sql`WHEN ${kind} THEN ${rows(account)}`);
    return sql`CASE ${join(cases, ' ')} END`;
  },
});
export const otherwise = always;
export const is = <K extends TableKey>(key: K, flag: FieldKey<K>) => sql`${column(key, flag)} IS 1`;
export const hasA = <K extends TableKey>(key: K, field: FieldKey<K>) => sql`${column(key, field)} IS NOT NULL`;
