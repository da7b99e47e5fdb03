import { schema } from '../../../app/registry/schema.ts';
import type { DataRecord, Fields } from '../../database/records.ts';
import { Refusal } from '../../refusal.ts';
import type { Find, Write } from '../../rules.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, valuesOf } from '../keys.ts';

const user = (field: FieldKey<'Users'>) => fieldId('Users', field);
const now = () => new Date().toISOString();

/** Whoever enters a studio knows its code, and leaves behind what they were in the former one. */
function join({ before, fields }: Write, find: Find): Fields {
  const [studio, code] = [user('Studio'), user('CompanyCode')];
  if (!(studio in fields)) return fields;
  const known = fields[studio] && find(schema.Studios.id, fields[studio])?.[fieldId('Studios', 'OrganizationCode')];
  const given = code in fields ? fields[code] : before?.[code];
  if (fields[studio] && (!known || known !== given)) throw new Refusal(403, 'This is not the code of the studio.');
  const nothing = { Approved: null, IsOwner: null, IsAdmin: null, IsStaff: null, IsAssistant: null, IsEventStaff: null };
  return before ? { ...fields, ...fieldsOf('Users', nothing) } : fields;
}

/**
 * A picture that lies elsewhere comes as large as it is: a few of them end the app on the phones of those who admit people. And its owner sees who
 * looks at it. The names of uploaded ones have no other signs.
 */
function refuseElsewhere({ fields }: Write) {
  const picture = fields[user('ProfilePicture')];
  const { url = picture } = Object(picture);
  if (picture && /[^\w.-]/.test(String(url))) throw new Refusal(422, 'Please choose the picture again.');
}

/** A message says from whom it is. */
function sign(fields: Fields, sender: DataRecord): Fields {
  const Name = [sender[user('FirstName')], sender[user('LastName')]].filter(Boolean).join(' ');
  return { ...fields, ...fieldsOf('Messages', { Sender: sender.id, Name }) };
}

/** What a student's record says twice, by the names as they are by now: the device may know them from before somebody corrected them. */
function repeat({ before, fields }: Write, find: Find): Fields {
  const { FirstName, LastName, CostumeSize, TShirtSize } = valuesOf('Students', { ...before, ...fields });
  const nameOf = (key: 'CostumeSizes' | 'TShirtSizes', id: number) => find(schema[key].id, id)?.[fieldId(key, 'Name')];
  const repeated = fieldsOf('Students', {
    ...(FirstName && LastName && { Name: `${FirstName}\u00a0${LastName}` }),
    ...(CostumeSize && { CostumeSizeName: nameOf('CostumeSizes', CostumeSize) }),
    ...(TShirtSize && { TShirtSizeName: nameOf('TShirtSizes', TShirtSize) }),
  });
  return Object.fromEntries(Object.entries(fields).map(([id, value]) => [id, id in repeated ? repeated[id] : value]));
}

/** A note says who wrote it last. One for an assistant names that assistant instead, and staff may leave one to parents unsigned. */
function signNote({ before, fields }: Write, author: DataRecord): Fields {
  const { AssistantNote, Student } = valuesOf('NoteEntries', { ...before, ...fields });
  const isSigned = Object.keys(fields).length > 0 && !AssistantNote && !Student;
  return isSigned ? { ...fields, ...fieldsOf('NoteEntries', { AuthorRecipientUser: author.id }) } : fields;
}

type Complete = (write: Write, account: DataRecord | undefined, find: Find) => Fields;
/** What people don't write themselves, or what the server knows better. */
export const completed: { readonly [K in TableKey]?: Complete } = {
  Users(write, _, find) {
    refuseElsewhere(write);
    return join(write, find);
  },
  Students: (write, _, find) => repeat(write, find),
  Messages: ({ kind, fields }, account) => (kind === 'create' ? sign(fields, account!) : fields),
  NoteEntries: (write, account) => signNote(write, account!),
  // Devices' clocks differ.
  Conversations({ kind, fields }, account) {
    const [people, activity] = [fieldId('Conversations', 'Participants'), fieldId('Conversations', 'LastActivity')];
    const { [activity]: _, ...others } = fields;
    return kind === 'create' ? { ...others, [activity]: now(), [people]: [...new Set([account!.id, ...((fields[people] as number[]) ?? [])])] } : others;
  },
};
