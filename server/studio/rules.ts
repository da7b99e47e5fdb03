import { schema } from '../../app/registry/schema.ts';
import type { DataRecord, Fields } from '../database/records.ts';
import { always, any, named, never, type Sql, sql } from '../database/sql.ts';
import { Refusal } from '../refusal.ts';
import type { Rules, Write } from '../rules.ts';
import { type FieldKey, fieldId, keyOfTable, type TableKey } from './keys.ts';

/** Through which of its fields a record belongs to a studio, directly or through the record named there. */
const homes: { readonly [K in TableKey]: readonly FieldKey<K>[] | 'everyone' } = {
  Users: ['Studio'],
  Studios: [],
  Classes: ['Studio'],
  Students: ['Studio'],
  TShirtSizes: 'everyone',
  CostumeSizes: 'everyone',
  LocationAssignments: ['BackstageLocation'],
  Dances: ['Studio'],
  Costumes: ['Studio', 'Dance'],
  Props: ['Studio', 'Dance'],
  LineUpEntries: ['Dance'],
  ChoreographyNoteEntries: ['Studio', 'Dance'],
  Events: ['Studio'],
  Venues: ['Studio'],
  BackstageLocations: ['Studio', 'Venue'],
  Documents: ['Studio', 'Event'],
  Jobs: ['Studio', 'Event'],
  EventPerformers: ['Event'],
  DanceRosterParticipants: ['Event'],
  ShowOrderEntries: ['Studio', 'Event'],
  EventStaff: ['Studio', 'Event'],
  VolunteerInstructions: ['Studio', 'Event'],
  Messages: ['Studio', 'Conversation', 'Event'],
  Conversations: ['Studio'],
  ConversationReads: ['Conversation'],
  CalendarItems: ['Studio', 'Event'],
  Reminders: ['Event', 'Class'],
  ReminderAudiences: 'everyone',
  Links: ['Studio', 'ShownStudio'],
  NoteEntries: ['Studio', 'Class', 'Student', 'Dance', 'Event'],
  AttendanceRecords: ['Studio', 'Class', 'Student'],
  ProgressReports: ['Studio', 'Class', 'Student'],
  HealthLogEntries: ['Student'],
  FacilityLocations: ['Studio'],
  MaintenanceRecords: ['Studio', 'FacilityLocation'],
};

const leaders = ['IsOwner', 'IsAdmin'] as const;
/** Who gives these rights to others in the studio, and takes them. Nobody raises their own. */
const givers: { readonly [right in FieldKey<'Users'>]?: readonly FieldKey<'Users'>[] } = {
  Approved: leaders,
  IsOwner: leaders,
  IsAdmin: leaders,
  IsStaff: leaders,
  IsAssistant: leaders,
  IsEventStaff: [...leaders, 'IsStaff'],
  IsPortalUser: leaders,
  IsGuardian: leaders,
  AccountGroupOne: leaders,
  AccountGroupTwo: leaders,
  CompanyCode: leaders,
};

const user = (field: FieldKey<'Users'>) => fieldId('Users', field);
const studioOf = user('Studio');
const codeOf = fieldId('Studios', 'OrganizationCode');
const has = (account: DataRecord | undefined, ...rights: readonly FieldKey<'Users'>[]) => rights.some(right => account?.[user(right)] === true);
const isMember = (account: DataRecord) => has(account, 'Approved') && !has(account, 'IsPortalUser');

function inStudio(key: TableKey, studio: number | null): Sql {
  if (key === 'Studios') return sql`id = ${studio}`;
  const home: 'everyone' | readonly string[] = homes[key];
  if (home === 'everyone') return always;
  const fields = schema[key].fields as { readonly [key: string]: { readonly id: string; readonly to?: TableKey } };
  return any(
    home.map(field => {
      const { id, to } = fields[field]!;
      return to === 'Studios' ? sql`${named(id)} = ${studio}` : sql`${named(id)} IN (SELECT id FROM ${named(schema[to!].id)} WHERE ${inStudio(to!, studio)})`;
    }),
  );
}

const refuse = (message: string): never => {
  throw new Refusal(403, message);
};

export const rules: Rules = {
  reach(table, account) {
    const key = keyOfTable.get(table.id)!;
    const studio = account[studioOf] as number | null;
    const own = key === 'Users' ? sql`id = ${account.id}` : never;
    if (isMember(account)) return key === 'Users' ? any([own, inStudio(key, studio)]) : inStudio(key, studio);
    return key === 'Studios' ? inStudio(key, studio) : own;
  },

  findable: { [schema.Studios.id]: { by: codeOf, shows: (['Name', 'OrganizationCode', 'CompanyLogo'] as const).map(field => fieldId('Studios', field)) } },

  check(write, account, find) {
    const key = keyOfTable.get(write.table.id)!;
    if (key === 'Users') return checkUser(write, account, code => find(schema.Studios.id, code));
    if (!account) return refuse('Please sign in first.');
    if (!isMember(account)) return refuse('Your studio has not approved your account yet.');
    if (homes[key] === 'everyone') return refuse('This list belongs to all studios and can not be changed.');
    if (key === 'Studios' && write.kind !== 'update') return refuse('A studio can not be added or deleted here.');
    return write.fields;
  },
};

function checkUser({ kind, before, fields }: Write, account: DataRecord | undefined, findStudio: (id: unknown) => DataRecord | undefined): Fields {
  const isOwn = account ? before?.id === account.id : kind === 'create';
  if (kind === 'delete') return isOwn || has(account, ...leaders) ? fields : refuse('Only an owner or an admin can delete the accounts of others.');
  const changes = (id: string) => id in fields && (fields[id] || null) !== (before?.[id] || null);

  for (const [right, by] of Object.entries(givers) as [FieldKey<'Users'>, readonly FieldKey<'Users'>[]][]) {
    if (!changes(user(right))) continue;
    // A portal user reaches less than others, so there the flag's end would be the raise.
    const allowed = isOwn ? right === 'CompanyCode' || Boolean(fields[user(right)]) === (right === 'IsPortalUser') : has(account, ...by);
    if (!allowed) refuse(`Only an owner or an admin of your studio can change ${isOwn ? 'your rights' : 'the rights of others'}.`);
  }
  if (!isOwn && kind === 'update' && (changes('email') || 'password' in fields)) refuse('People change their email address and password themselves.');
  if (!changes(studioOf)) return fields;

  if (!isOwn) return kind === 'create' ? fields : refuse('People choose their studio themselves.');
  const code = fields[studioOf] && findStudio(fields[studioOf])?.[codeOf];
  if (fields[studioOf] && (!code || code !== fields[user('CompanyCode')])) refuse('This is not the code of the studio.');
  // The former studio's trust doesn't come along.
  const left = ['Approved', 'IsOwner', 'IsAdmin', 'IsStaff', 'IsAssistant', 'IsEventStaff'] as const;
  return { ...fields, ...Object.fromEntries(left.map(right => [user(right), null])) };
}
