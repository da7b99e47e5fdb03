import { afterAll, beforeAll, expect, test } from 'vitest';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { encodeColumnFilter } from '../../lib/definition/query.ts';
import { startServer } from '../start.ts';
import { ask, query, where } from '../testClient.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';

const draft = new Draft();
const [north, south] = ['N1', 'S1'].map(code =>
  draft.add('Studios', { Name: 'Same Name', OrganizationCode: code, Email: `${code}@x.example`, Active: true }),
) as [number, number];
const person = (name: string, values: Values<'Users'>) =>
  draft.add('Users', { Email: `${name}@x.example`, Password: 'p', CompanyCode: 'N1', Studio: north, Approved: true, ...values });
const people = {
  owner: person('owner', { IsOwner: true }),
  admin: person('admin', { IsAdmin: true }),
  staff: person('staff', { IsStaff: true }),
  volunteer: person('volunteer', { IsEventStaff: true }),
  assistant: person('assistant', { IsAssistant: true }),
  mother: person('mother', { FirstName: 'Mona', LastName: 'Moss', IsGuardian: true }),
  parent: person('parent', { IsGuardian: true }),
  newcomer: person('newcomer', {}),
  waiting: person('waiting', { Approved: null }),
  portal: person('portal', { IsPortalUser: true }),
  stranger: person('stranger', { Studio: south, CompanyCode: 'S1', IsOwner: true }),
  mover: person('mover', { IsAdmin: true }),
};
const ours = draft.add('Classes', { NameOfClassGroup: 'Ours', Studio: north });
const theirs = draft.add('Classes', { NameOfClassGroup: 'Theirs', Studio: south });
const [ourDance, theirDance] = [north, south].map(Studio => draft.add('Dances', { NameOfDance: 'Dance', Studio })) as [number, number];
const ourEntry = draft.add('LineUpEntries', { NameOfStudent: 'A', Dance: ourDance });
const theirEntry = draft.add('LineUpEntries', { NameOfStudent: 'B', Dance: theirDance });
const size = draft.add('TShirtSizes', { Name: 'M' });
const theirStudent = draft.add('Students', { TShirtSize: size, Studio: south });
const bystander = draft.add('Students', { FirstName: 'Bob', Studio: north });
const values = { FirstName: 'Ann', Notes: 'Peanuts', TShirtSize: size, Classes: [ours], RecommendedClasses: [ours], Users: [people.mother], Studio: north };
const child = draft.add('Students', values);
const show = draft.add('Events', { NameOfEvent: 'Gala', TShirtSizesPDFURL: 'sizes.pdf', Studio: north });
const [ourRoom, otherRoom] = ['A', 'B'].map(BackstageLocation => draft.add('BackstageLocations', { BackstageLocation, Studio: north }));
const conversation = draft.add('Conversations', { Participants: [people.staff, people.mother], Studio: north });
const letter = { Conversation: conversation, Studio: north };
/** One of each kind whose rule differs. */
const records = {
  entry: draft.add('ShowOrderEntries', { Event: show, Studio: north }),
  performer: draft.add('EventPerformers', { FirstName: 'Ann', AssignedLocation: ourRoom, Event: show }),
  participant: draft.add('DanceRosterParticipants', { FirstName: 'Ann', Event: show }),
  prop: draft.add('Props', { Title: 'Lantern', Studio: north }),
  job: draft.add('Jobs', { Status: 'In Progress', Studio: north }),
  letter: draft.add('Messages', { MessageText: 'Psst', Conversation: conversation, Sender: people.staff, Studio: north }),
  groupPost: draft.add('Messages', { GroupMessage: true, Sender: people.staff, Studio: north }),
  staffPost: draft.add('Messages', { VolunteerMessage: true, Event: show, Sender: people.staff, Studio: north }),
  openPost: draft.add('Messages', { EventChatMessage: true, Event: show, Sender: people.staff, Studio: north }),
  mark: draft.add('ConversationReads', { Conversation: conversation, Reader: people.mother }),
  childNote: draft.add('NoteEntries', { ParentNote: true, Student: child, Studio: north }),
  classNote: draft.add('NoteEntries', { ClassNote: true, Class: ours, Studio: north }),
  instructorNote: draft.add('NoteEntries', { InstructorNote: true, Class: ours, Studio: north }),
  danceNote: draft.add('NoteEntries', { DanceNote: true, Event: show, Studio: north }),
  attendance: draft.add('AttendanceRecords', { Student: child, Class: ours, Studio: north }),
  report: draft.add('ProgressReports', { Student: child, Class: ours, Studio: north }),
  healthLog: draft.add('HealthLogEntries', { Student: child }),
  reminder: draft.add('Reminders', { Event: show }),
  link: draft.add('Links', { Studio: north }),
};

type Who = keyof typeof people | 'nobody';
type Request = Parameters<typeof as> extends [any, ...infer Request] ? Request : never;
const studio: readonly Who[] = ['owner', 'admin', 'staff', 'volunteer', 'assistant', 'mother', 'parent'];
const [admins, staff, crew] = [studio.slice(0, 2), studio.slice(0, 3), studio.slice(0, 4)];
const outside: readonly Who[] = ['waiting', 'portal', 'stranger', 'nobody'];

let server: Awaited<ReturnType<typeof startServer>>;
const tokens: { [who: string]: string } = {};
beforeAll(async () => {
  server = await startServer({ definition: { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } }, rules, records: draft.content });
  for (const who of Object.keys(people))
    tokens[who] = (await ask(`${server.url}/databases/${datasourceId}/sessions`, { email: `${who}@x.example`, password: 'p' })).data.token;
});
afterAll(() => server.close());

const table = (key: TableKey, rest = '') => `${server.url}/databases/${datasourceId}/tables/${schema[key].id}${rest}`;
const as = (who: Who, method: string, key: TableKey, rest: string | number = '', fields?: object, parameters = {}) =>
  ask(table(key, `${rest ? `/${rest}` : ''}${query(parameters)}`), fields, { method, token: tokens[who] });
const write = <K extends TableKey>(key: K, values: Values<K>) => fieldsOf(key, values);
const link = <K extends TableKey>(id: number, key: K, field: FieldKey<K>) => `${id}/${fieldId(key, field)}`;

const cases: readonly (readonly [who: Who, what: string, allowed: boolean, Request])[] = [
  ['nobody', 'reads a class', false, ['GET', 'Classes', ours]],
  ['nobody', 'lists the accounts', false, ['GET', 'Users']],
  ['nobody', 'makes a class', false, ['POST', 'Classes', '', write('Classes', { Studio: north })]],
  ['nobody', 'signs up', true, ['POST', 'Users', '', write('Users', { Email: 'new@x.example', Password: 'p' })]],
  ['nobody', 'signs up as approved', false, ['POST', 'Users', '', write('Users', { Email: 'a@x.example', Approved: true })]],
  ['nobody', 'signs up as owner', false, ['POST', 'Users', '', write('Users', { Email: 'b@x.example', IsOwner: true })]],
  ['nobody', 'signs up into a studio without its code', false, ['POST', 'Users', '', write('Users', { Email: 'c@x.example', Studio: north })]],

  ['nobody', 'signs up for the portal', true, ['POST', 'Users', '', write('Users', { Email: 'd@x.example', IsPortalUser: true })]],

  ['waiting', 'reads the own account', true, ['GET', 'Users', people.waiting]],
  ['waiting', 'changes the own phone number', true, ['PUT', 'Users', people.waiting, write('Users', { PhoneNumber: '1' })]],
  ['waiting', 'reads the own studio', true, ['GET', 'Studios', north]],
  ['waiting', 'changes the own studio', false, ['PUT', 'Studios', north, write('Studios', { Name: 'Mine' })]],
  ['waiting', 'reads a class', false, ['GET', 'Classes', ours]],
  ['waiting', 'makes a class', false, ['POST', 'Classes', '', write('Classes', { Studio: north })]],
  ['waiting', 'reads a colleague', false, ['GET', 'Users', people.owner]],
  ['waiting', 'approves the own account', false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],
  ['portal', 'reads a class', false, ['GET', 'Classes', ours]],
  ['portal', 'leaves the portal', false, ['PUT', 'Users', people.portal, write('Users', { IsPortalUser: null })]],

  ['parent', 'reads a class', true, ['GET', 'Classes', ours]],
  ['parent', 'reads what belongs to a dance', true, ['GET', 'LineUpEntries', ourEntry]],
  ['staff', 'makes what belongs to a dance', true, ['POST', 'LineUpEntries', '', write('LineUpEntries', { Dance: ourDance })]],
  ['staff', 'makes a class for no studio', false, ['POST', 'Classes', '', write('Classes', { NameOfClassGroup: 'Lost' })]],
  ['parent', 'reads the sizes', true, ['GET', 'TShirtSizes', size]],
  ['parent', "changes everybody's sizes", false, ['DELETE', 'TShirtSizes', size]],
  ['parent', 'deletes the studio', false, ['DELETE', 'Studios', north]],
  ['parent', "reads another studio's class", false, ['GET', 'Classes', theirs]],
  ['staff', "changes another studio's class", false, ['PUT', 'Classes', theirs, {}]],
  ['staff', "deletes another studio's class", false, ['DELETE', 'Classes', theirs]],
  ['parent', "reads what belongs to another studio's dance", false, ['GET', 'LineUpEntries', theirEntry]],
  ['staff', 'gives a class to another studio', false, ['PUT', 'Classes', ours, write('Classes', { Studio: south })]],
  ['staff', "names another studio's dance", false, ['POST', 'LineUpEntries', '', write('LineUpEntries', { Dance: theirDance })]],
  ['staff', "links another studio's dance", false, ['POST', 'Classes', link(ours, 'Classes', 'Dances'), { tableId: schema.Dances.id, id: theirDance }]],
  ['parent', "reads another studio's account", false, ['GET', 'Users', people.stranger]],

  ['parent', 'becomes admin', false, ['PUT', 'Users', people.parent, write('Users', { IsAdmin: true })]],
  ['parent', 'approves somebody', false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],
  ['parent', "takes the owner's rights", false, ['PUT', 'Users', people.owner, write('Users', { IsOwner: null })]],
  ['parent', "sets the owner's password", false, ['PUT', 'Users', people.owner, write('Users', { Password: 'x' })]],
  ['parent', "changes the owner's address", false, ['PUT', 'Users', people.owner, write('Users', { Email: 'x@x.example' })]],
  ['parent', 'deletes the owner', false, ['DELETE', 'Users', people.owner]],
  ['staff', 'makes event staff', true, ['PUT', 'Users', people.newcomer, write('Users', { IsEventStaff: true })]],
  ['staff', 'makes an assistant', false, ['PUT', 'Users', people.newcomer, write('Users', { IsAssistant: true })]],
  ['staff', 'becomes event staff', true, ['PUT', 'Users', people.staff, write('Users', { IsEventStaff: true })]],
  ['admin', 'makes an assistant', true, ['PUT', 'Users', people.newcomer, write('Users', { IsAssistant: true })]],
  ['admin', 'blocks somebody', true, ['PUT', 'Users', people.newcomer, write('Users', { Approved: null, CompanyCode: 'x' })]],
  ['admin', 'approves somebody', true, ['PUT', 'Users', people.newcomer, write('Users', { Approved: true, CompanyCode: 'N1' })]],
  ['admin', 'becomes owner', false, ['PUT', 'Users', people.admin, write('Users', { IsOwner: true })]],
  ['admin', 'moves somebody to another studio', false, ['PUT', 'Users', people.newcomer, write('Users', { Studio: south, CompanyCode: 'S1' })]],
  ['admin', "takes an owner's approval away", false, ['PUT', 'Users', people.owner, write('Users', { Approved: null })]],
  ['admin', 'turns an owner into a portal user', false, ['PUT', 'Users', people.owner, write('Users', { IsPortalUser: true })]],
  ['admin', "takes an owner's code away", false, ['PUT', 'Users', people.owner, write('Users', { CompanyCode: 'x' })]],
  ['admin', 'links a child with an owner', true, ['POST', 'Users', link(people.owner, 'Users', 'Students'), { id: bystander }]],
  ['mother', 'writes to the whole staff by way of a conversation', false, ['POST', 'Messages', '', write('Messages', { ...letter, GroupMessage: true })]],
  ['mother', 'writes on the board of a show by way of a conversation', false, ['POST', 'Messages', '', write('Messages', { ...letter, Event: show })]],
  ['stranger', "approves another studio's people", false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],

  ['mover', 'joins a studio without its code', false, ['PUT', 'Users', people.mover, write('Users', { Studio: south })]],
  ['mover', 'joins a studio with a wrong code', false, ['PUT', 'Users', people.mover, write('Users', { Studio: south, CompanyCode: 'N1' })]],
  ['mover', 'joins a studio from its end', false, ['POST', 'Studios', link(south, 'Studios', 'Users'), { tableId: schema.Users.id, id: people.mover }]],
];

test.each(cases)('%s %s: %s', async (who, _, allowed, request) => {
  const { status, data } = await as(who, ...request);
  expect(status, JSON.stringify(data)).toBe(allowed ? (request[0] === 'POST' && !String(request[2]).includes('/') ? 201 : 200) : 403);
});

test('each list holds the own studio only', async () => {
  const names = async (who: Who, key: TableKey) => (await as(who, 'GET', key)).data.map((record: { id: number }) => record.id);
  expect(await names('owner', 'Classes')).toEqual([ours]);
  expect(await names('stranger', 'Classes')).toEqual([theirs]);
  expect(await names('stranger', 'Users')).toEqual([people.stranger]);
  expect(await names('waiting', 'Classes')).toEqual([]);
  expect(await names('waiting', 'Users')).toEqual([people.waiting]);
});

const shirt = fieldId('Students', 'TShirtSize');
const isSouth = { fieldId: fieldId('Students', 'Studio'), tableId: schema.Studios.id, id: south };
const related = (filter: object) => ({ filter: JSON.stringify({ fieldId: shirt, tableId: schema.Students.id, ...filter }) });
test.each([
  ['a relation', related({ id: theirStudent })],
  ['a relation of a relation', related({ through: isSouth })],
  ['a condition on a list', where(shirt, 'listContains', theirStudent)],
  ['a condition on an empty list', where(shirt, 'listNotContains')],
])("what all studios share doesn't tell of another studio's people: %s", async (_, parameters) => {
  const sizes = async (who: Who) => (await ask(table('TShirtSizes', query(parameters)), undefined, { token: tokens[who] })).data;
  expect(await sizes('stranger')).toMatchObject([{ id: size }]);
  expect(await sizes('parent')).toEqual([]);
});

test('somebody whom two people put on the staff of a show at once stands there once', async () => {
  const shift = (Role: string) => write('EventStaff', { Event: show, User: people.volunteer, Role, Studio: north });
  const [one, two] = [await as('staff', 'POST', 'EventStaff', '', shift('Runner')), await as('admin', 'POST', 'EventStaff', '', shift('Props'))];
  expect([two.status, two.data]).toEqual([201, one.data]);
  expect((await as('parent', 'POST', 'EventStaff', '', shift('Runner'))).status).toBe(403);
});

test('who still writes in a deleted conversation reads that it is gone', async () => {
  const { data } = await as('staff', 'POST', 'Messages', '', write('Messages', { Conversation: 99_999, Studio: north }));
  expect(data).toEqual({ message: 'This no longer exists.' });
});

test('what is out of reach is not counted', async () => {
  const count = async (who: Who, key: TableKey, field: string) =>
    (await ask(table(key, query({ counts: field })), undefined, { token: tokens[who] })).data[0][`${field}_count`];
  expect(await count('stranger', 'TShirtSizes', shirt)).toBe(1);
  expect(await count('parent', 'TShirtSizes', shirt)).toBe(0);
  const classes = fieldId('Studios', 'Classes');
  expect(await count('parent', 'Studios', classes)).toBeGreaterThan(0);
  expect(await count('waiting', 'Studios', classes)).toBe(0);
});

test('a studio is found by its whole code, in capitals or not, and shows its face only', async () => {
  const code = fieldId('Studios', 'OrganizationCode');
  const search = async (who: Who, type: string, value: string, more = {}) =>
    (await ask(table('Studios', query({ ...where(code, type, value), ...more })), undefined, { token: tokens[who] })).data;
  const [found, ...others] = await search('waiting', '==', 's1');
  expect(others).toEqual([]);
  expect(found).toMatchObject(fieldsOf('Studios', { id: south, Name: 'Same Name', OrganizationCode: 'S1' }));
  expect(found[fieldId('Studios', 'Email')]).toBeNull();
  for (const [type, value] of [
    ['==', ''],
    ['==', 'S'],
    ['contains', 'S'],
    ['!=', 'N1'],
  ] as const)
    expect(await search('waiting', type, value)).toEqual([]);
  // Found or not would tell what it doesn't show.
  const hidden = { field: fieldId('Studios', 'Email'), type: 'contains', value: 'x' };
  expect(await search('waiting', '==', 'S1', { column_filter: encodeColumnFilter([[{ field: code, type: '==', value: 'S1' }, hidden]]) })).toEqual([]);
  expect(await search('waiting', '==', 'S1', { filter: JSON.stringify({ fieldId: isSouth.fieldId, tableId: schema.Students.id, id: theirStudent }) })).toEqual(
    [],
  );
});

test('who joins another studio leaves the rights of the former one behind', async () => {
  const { status, data } = await as('mover', 'PUT', 'Users', people.mover, write('Users', { Studio: south, CompanyCode: 'S1' }));
  expect(status).toBe(200);
  expect(data).toMatchObject(fieldsOf('Users', { Studio: south, Approved: null, IsAdmin: null }));
  expect((await as('mover', 'GET', 'Studios', south)).status).toBe(200);
  expect((await as('mover', 'GET', 'Classes', theirs)).status).toBe(403);
  expect((await as('mover', 'GET', 'Classes', ours)).status).toBe(403);
});

test('what may not be read is empty, also to filters, sorts, searches and other records', async () => {
  const notes = fieldId('Students', 'Notes');
  const list = async (who: Who, key: TableKey, parameters: object) => (await as(who, 'GET', key, '', undefined, parameters)).data;
  for (const who of studio) {
    const reads = who !== 'parent';
    expect([who, (await as(who, 'GET', 'Students', child)).data[notes]]).toEqual([who, reads ? 'Peanuts' : null]);
    expect((await list(who, 'Students', where(notes, 'contains', 'nut'))).length).toBe(reads ? 1 : 0);
    expect((await list(who, 'Students', { sort: `-${notes}` }))[0].id).toBe(reads ? child : bystander);
    expect((await list(who, 'TShirtSizes', related({ id: child }))).length).toBe(reads ? 1 : 0);
    expect((await list(who, 'TShirtSizes', { counts: shirt }))[0][`${shirt}_count`]).toBe(reads ? 1 : 0);
    const [found] = await list(who, 'Classes', { include: fieldId('Classes', 'Students') });
    expect(found[`${fieldId('Classes', 'Students')}_value`]).toMatchObject([{ [notes]: reads ? 'Peanuts' : null }]);
    expect((await list(who, 'Classes', where(fieldId('Classes', 'RecommendedStudents'), 'listContains', child))).length).toBe(reads ? 1 : 0);
    expect((await as(who, 'GET', 'Events', show)).data[fieldId('Events', 'TShirtSizesPDFURL')]).toBe(crew.includes(who) ? 'sizes.pdf' : null);
    const email = fieldId('Users', 'Email');
    expect((await as(who, 'GET', 'Users', people.staff)).data[email]).toBe(crew.includes(who) ? 'staff@x.example' : null);
  }
});

test.each<[string, Values<'Users'>]>([
  ['a name that others would wait for', { FirstName: 'x'.repeat(3000) }],
  ["a picture from somebody else's server", { ProfilePicture: 'https://x.example/huge.png' }],
])('nobody signs up with %s', async (_, values) => {
  expect((await as('nobody', 'POST', 'Users', '', write('Users', { Email: 'e@x.example', ...values }))).status).toBe(422);
});

test('a message says from whom it is, whatever was sent along', async () => {
  const { data } = await as('mother', 'POST', 'Messages', '', write('Messages', { ...letter, Name: 'The Owner', Sender: people.owner }));
  expect(data).toMatchObject(fieldsOf('Messages', { Name: 'Mona Moss', Sender: people.mother }));
  const forged = write('NoteEntries', { Note1: 'Skip this dance', AuthorRecipientUser: people.owner, DanceNote: true, Event: show, Studio: north });
  expect((await as('volunteer', 'POST', 'NoteEntries', '', forged)).data).toMatchObject(fieldsOf('NoteEntries', { AuthorRecipientUser: people.volunteer }));
});

test("what a student's record says twice follows a correction that its writer hasn't seen", async () => {
  const put = async (id: number, values: Values<'Students'>) => (await as('staff', 'PUT', 'Students', id, write('Students', values))).data;
  await put(bystander, { LastName: 'Bell', Name: 'Bob\u00a0Bell' });
  await put(bystander, { LastName: 'Bloom', Name: 'Bob\u00a0Bloom' });
  expect(await put(bystander, { Name: 'Bob\u00a0Bell' })).toMatchObject(fieldsOf('Students', { Name: 'Bob\u00a0Bloom' }));
  expect(await put(child, { TShirtSizeName: 'S' })).toMatchObject(fieldsOf('Students', { TShirtSizeName: 'M' }));
  // A size that the studio's list doesn't have stands there as a text alone.
  expect(await put(bystander, { TShirtSizeName: 'S' })).toMatchObject(fieldsOf('Students', { TShirtSizeName: 'S' }));
});

test('what is written back unchanged counts as not written, and what is hidden stays', async () => {
  const before = (await as('parent', 'GET', 'Students', child)).data;
  const { id, created_at, updated_at, _meta, ...fields } = before;
  expect((await as('parent', 'PUT', 'Students', child, fields)).status).toBe(200);
  expect((await as('staff', 'GET', 'Students', child)).data[fieldId('Students', 'Notes')]).toBe('Peanuts');
});

/** Each of them may, and nobody else. What they write is new for those who may not. */
const rights: readonly (readonly [what: string, who: readonly Who[], request: Request])[] = [
  ['change a class', staff, ['PUT', 'Classes', ours, write('Classes', { Location: 'A' })]],
  ['put a student into a class', staff, ['POST', 'Students', link(bystander, 'Students', 'Classes'), { id: ours }]],
  [
    'write back whom a class was recommended to',
    [...crew, 'assistant', 'mother'],
    ['PUT', 'Classes', ours, write('Classes', { RecommendedStudents: [child] })],
  ],
  ['put a class into a show', staff, ['PUT', 'Events', show, write('Events', { Classes: [ours] })]],
  ['delete a show by hand', [], ['DELETE', 'Events', show]],
  ['write on which side a prop waits', crew, ['PUT', 'Props', records.prop, write('Props', { BackstageLocation: 'L', Title: 'Lantern', Studio: north })]],
  ['rename a prop', staff, ['PUT', 'Props', records.prop, write('Props', { Title: 'Lamp' })]],
  ['read a student', studio, ['GET', 'Students', child]],
  ["change a student's notes", staff, ['PUT', 'Students', child, write('Students', { Notes: 'Nuts' })]],
  ['link an account with a student', admins, ['POST', 'Users', link(people.parent, 'Users', 'Students'), { id: child }]],
  ['take the link away from its other end', admins, ['DELETE', 'Students', `${link(child, 'Students', 'Users')}/Users/${people.parent}`]],
  ['add to the show order', staff, ['POST', 'ShowOrderEntries', '', write('ShowOrderEntries', { Event: show })]],
  ['change the show order', crew, ['PUT', 'ShowOrderEntries', records.entry, write('ShowOrderEntries', { Notes: 'Fog' })]],
  ['move a dance in the show order', staff, ['PUT', 'ShowOrderEntries', records.entry, write('ShowOrderEntries', { OrderNumber: 9 })]],
  ['delete from the show order', staff, ['DELETE', 'ShowOrderEntries', records.entry]],
  ['add a performer by hand', [], ['POST', 'EventPerformers', '', write('EventPerformers', { Event: show })]],
  ['give a performer a room', staff, ['PUT', 'EventPerformers', records.performer, write('EventPerformers', { AssignedLocation: otherRoom })]],
  ['check a performer in', crew, ['PUT', 'EventPerformers', records.performer, write('EventPerformers', { CheckedIn: true })]],
  ['comment a quick change', crew, ['PUT', 'DanceRosterParticipants', records.participant, write('DanceRosterParticipants', { QuickChangeComments: 'Wig' })]],
  ['change the roster', staff, ['PUT', 'DanceRosterParticipants', records.participant, write('DanceRosterParticipants', { QuickChangeSide: 'L' })]],
  ['see the jobs', staff, ['GET', 'Jobs', records.job]],
  ['end a job by hand', [], ['PUT', 'Jobs', records.job, write('Jobs', { Status: 'Completed' })]],
  ['read a conversation', ['staff', 'mother'], ['GET', 'Conversations', conversation]],
  ['read a letter', ['staff', 'mother'], ['GET', 'Messages', records.letter]],
  ['write a letter', ['staff', 'mother'], ['POST', 'Messages', '', write('Messages', { Conversation: conversation, Studio: north })]],
  ['join a conversation by the own account', [], ['PUT', 'Users', people.parent, write('Users', { Conversations: [conversation] })]],
  ['read the group', staff, ['GET', 'Messages', records.groupPost]],
  ['write to the group', staff, ['POST', 'Messages', '', write('Messages', { GroupMessage: true, Studio: north })]],
  ["read the staff's chat of a show", staff, ['GET', 'Messages', records.staffPost]],
  ['read the open chat of a show', studio, ['GET', 'Messages', records.openPost]],
  ['write in the open chat of a show', staff, ['POST', 'Messages', '', write('Messages', { EventChatMessage: true, Event: show })]],
  ['change a message', [], ['PUT', 'Messages', records.openPost, write('Messages', { MessageText: 'No' })]],
  ['delete a message', ['staff'], ['DELETE', 'Messages', records.openPost]],
  ['see who has read', ['mother'], ['GET', 'ConversationReads', records.mark]],
  ['read a note about a child', [...staff, 'mother'], ['GET', 'NoteEntries', records.childNote]],
  ['write a note about a child', staff, ['POST', 'NoteEntries', '', write('NoteEntries', { Student: child, Studio: north })]],
  ['read a class note', [...staff, 'assistant'], ['GET', 'NoteEntries', records.classNote]],
  ['write a class note', admins, ['POST', 'NoteEntries', '', write('NoteEntries', { ClassNote: true, Class: ours, Studio: north })]],
  ['read an instructor note', staff, ['GET', 'NoteEntries', records.instructorNote]],
  ['turn it into one for all', admins, ['PUT', 'NoteEntries', records.instructorNote, write('NoteEntries', { InstructorNote: null, Class: null })]],
  ['read a note of a show', studio, ['GET', 'NoteEntries', records.danceNote]],
  ['write a note of a show', crew, ['POST', 'NoteEntries', '', write('NoteEntries', { DanceNote: true, Event: show, Studio: north })]],
  ['take attendance', [...staff, 'assistant'], ['PUT', 'AttendanceRecords', records.attendance, write('AttendanceRecords', { Present: true })]],
  ['read a progress report', staff, ['GET', 'ProgressReports', records.report]],
  ['read a health log', admins, ['GET', 'HealthLogEntries', records.healthLog]],
  ['read a reminder', studio, ['GET', 'Reminders', records.reminder]],
  ['change a reminder', admins, ['PUT', 'Reminders', records.reminder, write('Reminders', { Title: 'Soon' })]],
  ['say that a reminder has been sent', [], ['PUT', 'Reminders', records.reminder, write('Reminders', { SentAt: '2026-01-01T00:00:00Z' })]],
  ['change a link', admins, ['PUT', 'Links', records.link, write('Links', { Name: 'Shop' })]],
  ['change the studio', admins, ['PUT', 'Studios', north, write('Studios', { Website: 'https://x.example' })]],
  ['switch the studio off', [], ['PUT', 'Studios', north, write('Studios', { Active: false })]],
  ['make an owner', ['owner'], ['PUT', 'Users', people.newcomer, write('Users', { IsOwner: true })]],
  ['delete a student', admins, ['DELETE', 'Students', child]],
  ['delete the owner', ['owner'], ['DELETE', 'Users', people.owner]],
];

test.each(rights)('%s: only %j', async (_, who, request) => {
  for (const other of [...studio, ...outside]) if (!who.includes(other)) expect([other, (await as(other, ...request)).status]).toEqual([other, 403]);
  for (const one of request[0] === 'DELETE' ? who.slice(0, 1) : who)
    expect([one, (await as(one, ...request)).status]).toEqual([one, request[0] === 'POST' && !String(request[2]).includes('/') ? 201 : 200]);
});
