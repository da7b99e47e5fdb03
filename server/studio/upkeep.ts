import { schema } from '../../app/registry/schema.ts';
import type { Fields, Records } from '../database/records.ts';
import { named, sql } from '../database/sql.ts';
import type { Fate, Upkeep } from '../database/upkeep.ts';
import { deletions } from './deletions.ts';
import { fieldId, fieldsOf, type TableKey } from './keys.ts';

const room = fieldId('EventPerformers', 'AssignedLocation');
const tableOf = (key: TableKey, records: Records) => records.tables.get(schema[key].id)!;

/** A message is the latest that happened in its conversation, and its sender has read it. */
function follow(fields: Fields, records: Records) {
  const conversation = fields[fieldId('Messages', 'Conversation')] as number | null;
  if (!conversation) return;
  records.update(tableOf('Conversations', records), conversation, fieldsOf('Conversations', { LastActivity: new Date().toISOString() }));
  const Reader = fields[fieldId('Messages', 'Sender')];
  records.create(tableOf('ConversationReads', records), fieldsOf('ConversationReads', { Conversation: conversation, Reader }));
}

/** Only the latest time that somebody has read a conversation says something. */
function forgetFormer(id: number, fields: Fields, { database }: Records) {
  const [conversation, reader] = [fieldId('ConversationReads', 'Conversation'), fieldId('ConversationReads', 'Reader')];
  database.run(sql`DELETE FROM ${named(schema.ConversationReads.id)}
    WHERE ${named(conversation)} = ${(fields[conversation] ?? null) as number | null} AND ${named(reader)} = ${(fields[reader] ?? null) as number | null} AND id <> ${id}`);
}

/** Whoever works on no show any more leaves the crew, and may check nobody in. */
function leaveCrew(id: number, records: Records) {
  const [person] = records.linked(tableOf('EventStaff', records), fieldId('EventStaff', 'User'), id);
  const users = tableOf('Users', records);
  if (person && records.linked(users, fieldId('Users', 'EventStaffAssignments'), person).length === 1)
    records.update(users, person, fieldsOf('Users', { IsEventStaff: null }));
}

/** The table of deletions, by ids in place of keys. */
const deleted = Object.fromEntries(
  Object.entries(deletions).map(([name, fates]) => {
    const key = name as TableKey;
    const relations = schema[key].fields as { readonly [key: string]: { readonly id: string; readonly to?: TableKey } };
    return [
      schema[key].id,
      Object.fromEntries(
        Object.entries<Fate>(fates).map(([field, fate]) => [relations[field]!.id, fate === 'goes' ? fate : fieldsOf(relations[field]!.to!, fate)]),
      ),
    ];
  }),
);

export const upkeep: Upkeep = {
  // At the door people are called up by the room in which they are.
  derived: {
    [schema.EventPerformers.id]: fields =>
      room in fields ? { ...fields, ...fieldsOf('EventPerformers', { CheckInGroup: fields[room] && String(fields[room]) }) } : fields,
  },
  added: { [schema.Messages.id]: (_, fields, records) => follow(fields, records), [schema.ConversationReads.id]: forgetFormer },
  removed: { [schema.EventStaff.id]: leaveCrew },
  deleted,
};
