import { afterAll, beforeAll, expect, test } from 'vitest';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { startServer } from '../start.ts';
import { ask } from '../testClient.ts';
import { Desk } from './desk.ts';
import { fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';
import { upkeep } from './upkeep.ts';

const draft = new Draft();
const Studio = draft.add('Studios', { OrganizationCode: 'N1' });
const person = (name: string, values: Values<'Users'>) => draft.add('Users', { Email: `${name}@x.example`, Password: 'p', Approved: true, Studio, ...values });
const [ann, bob] = [person('ann', { IsOwner: true }), person('bob', {})];
const venue = draft.add('Venues', { Studio });
const rooms = [1, 2].map(() => draft.add('BackstageLocations', { Venue: venue, Studio })) as [number, number];
const calendarItem = draft.add('CalendarItems', { CreatedFromEvent: true, Studio });
const show = draft.add('Events', { CalendarItem: calendarItem, Venue: venue, Studio });
const [nextShow, lastShow] = [1, 2].map(() => draft.add('Events', { SetupPhaseNumber: 1, Studio })) as [number, number];
const student = draft.add('Students', { Events: [show], Studio });
const entry = draft.add('ShowOrderEntries', { Event: show, Studio });
const performer = draft.add('EventPerformers', { Event: nextShow, AssignedLocation: rooms[0], LocationAssigned: true });
const ofShow = (['EventPerformers', 'DanceRosterParticipants', 'Documents', 'EventStaff', 'VolunteerInstructions', 'Reminders', 'Messages'] as const).map(
  key => [key, draft.add(key, { Event: show } as Values<typeof key>)] as const,
);
const showNote = draft.add('NoteEntries', { Event: show, ShowOrderEntry: entry, Studio });
const childNote = draft.add('NoteEntries', { Student: student, Studio });
const healthLog = draft.add('HealthLogEntries', { Student: student });

const [kim, joy] = ['Kim Lee', 'Joy Lee'].map(Name => draft.add('Students', { Name, Studio })) as [number, number];
const report = draft.add('ProgressReports', { Student: joy, Studio });
const attendance = draft.add('AttendanceRecords', { NameOfStudent: 'Joy Lee', Student: joy, Studio });
const [ember, frost] = [1, 2].map(() => draft.add('Dances', { Students: [kim], Studio })) as [number, number];
const [place, nextPlace] = [ember, frost].map(Dance => draft.add('LineUpEntries', { NameOfStudent: 'Kim Lee', Dance })) as [number, number];
const mia = draft.add('Students', { FirstName: 'Mia', Studio });
const gala = draft.add('Events', { ClassesStepDone: true, Students: [mia], Studio });
// Of a student who was deleted after the show.
draft.add('EventPerformers', { FirstName: 'Lea', CheckedIn: true, Event: gala });
const [theatre, barn] = [1, 2].map(() => draft.add('Venues', { Studio })) as [number, number];
const cellar = draft.add('BackstageLocations', { Venue: theatre, Studio });
const at = (time: string) => `2026-01-16T${time}:00.000Z`;
const here = (since: string) => ({ CheckedIn: true, CheckedOut: false, CheckinTime: at(since) });
const left = (since: string) => ({ CheckedOut: true, CheckoutTime: at(since) });
const takeBack = (since: string) => ({ CheckedOut: false, CheckoutTime: null, TakenBack: at(since) });
/** A show in which Kim dances two dances in a row. */
const addShow = (days: number) => {
  const EndDateTime = new Date(Date.now() + days * 86_400_000).toISOString();
  const initial = { ClassesStepDone: true, PerformersStepDone: true, DancesStepDone: true, DanceRosterStepDone: true };
  const ready = {
    ...initial,
    ShowOrderStepDone: true,
    RequiresBackstageAssignments: true,
    BackstageStepDone: true,
    SetupPhaseNumber: 3,
    QuickChangesDone: true,
  };
  const Event = draft.add('Events', { EndDateTime, ...ready, Dances: [ember, frost], Venue: theatre, Studio });
  const kims = { LastName: 'Lee', Student: kim, Event };
  draft.add('DanceRosterParticipants', { Dance: frost, ...kims });
  return {
    event: Event,
    performer: draft.add('EventPerformers', { AssignedLocation: cellar, ...here('18:40'), ...kims }),
    participant: draft.add('DanceRosterParticipants', { Dance: ember, HasQuickChange: true, QuickChangeComments: 'Boots first', ...kims }),
    entry: [ember, frost].map(Dance => draft.add('ShowOrderEntries', { Dance, OrderNumber: Dance, QuickChangesQty: 1, Event, Studio }))[0]!,
  };
};
const [coming, past, touring] = [addShow(1), addShow(-1), addShow(1)];

let server: Awaited<ReturnType<typeof startServer>>;
const tokens: { [name: string]: string } = {};
const address = () => `${server.url}/databases/${datasourceId}`;
beforeAll(async () => {
  server = await startServer({
    definition: { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } },
    rules,
    upkeep,
    actions: {
      remove(run) {
        new Desk(run).remove(run.inputs.key as TableKey, Number(run.inputs.id));
        return {};
      },
      tell(run) {
        new Desk(run).push([bob], { title: 'Ready', body: '', opens: 'hqHome', records: { Events: nextShow } });
        return {};
      },
    },
    records: draft.content,
  });
  for (const name of ['ann', 'bob']) tokens[name] = (await ask(`${address()}/sessions`, { email: `${name}@x.example`, password: 'p' })).data.token;
});
afterAll(() => server.close());

const table = (key: TableKey, id?: number) => `${address()}/tables/${schema[key].id}${id ? `/${id}` : ''}`;
const read = (key: TableKey, id: number, token = tokens.ann) => ask(table(key, id), undefined, { token });
const act = (id: string, inputs = {}) => ask(`${address()}/custom_actions/${id}`, { inputs }, { token: tokens.ann });

test("a performer's group at the door is the room", async () => {
  const move = (AssignedLocation: number | null) =>
    ask(table('EventPerformers', performer), fieldsOf('EventPerformers', { AssignedLocation }), { method: 'PUT', token: tokens.ann });
  for (const room of [rooms[1], null, rooms[0]])
    expect((await move(room)).data).toMatchObject(fieldsOf('EventPerformers', { CheckInGroup: room && String(room) }));
});

test('with a record goes what belongs to it alone, and the rest stays', async () => {
  expect((await act('remove', { key: 'Events', id: show })).status).toBe(200);
  for (const [key, id] of [['Events', show], ['ShowOrderEntries', entry], ['NoteEntries', showNote], ...ofShow] as const)
    expect([key, (await read(key, id)).status]).toEqual([key, 404]);
  expect((await read('CalendarItems', calendarItem)).data).toMatchObject(fieldsOf('CalendarItems', { CreatedFromEvent: null }));

  await act('remove', { key: 'Venues', id: venue });
  expect((await read('BackstageLocations', rooms[0])).status).toBe(404);
  const unassigned = { AssignedLocation: null, LocationAssigned: null, CheckInGroup: null };
  expect((await read('EventPerformers', performer)).data).toMatchObject(fieldsOf('EventPerformers', unassigned));

  expect((await ask(table('Students', student), undefined, { method: 'DELETE', token: tokens.ann })).status).toBe(200);
  for (const [key, id] of [
    ['NoteEntries', childNote],
    ['HealthLogEntries', healthLog],
  ] as const)
    expect([key, (await read(key, id)).status]).toEqual([key, 404]);
});

const gone = { message: 'This no longer exists.' };
type Written = readonly [key: TableKey, id: number, values: object];
const door = (values: object): Written => ['EventPerformers', coming.performer, values];
test.each<readonly [what: string, change: Written, expected: readonly Written[]]>([
  [
    "a student's corrected name gets to its copies",
    ['Students', kim, { LastName: 'Li', Name: 'Kim Li' }],
    [
      ['EventPerformers', coming.performer, { LastName: 'Li' }],
      ['DanceRosterParticipants', coming.participant, { LastName: 'Li' }],
      ['LineUpEntries', place, { NameOfStudent: 'Kim Li' }],
    ],
  ],
  [
    'the line-up says from which side somebody has to enter next',
    ['LineUpEntries', nextPlace, { StageRight: true }],
    [['DanceRosterParticipants', coming.participant, { QuickChangeSide: 'R' }]],
  ],
  [
    'quick changes follow the order, also while it is open again, and comments on them stay',
    ['ShowOrderEntries', coming.entry, { IntermissionAfter: true }],
    [
      ['ShowOrderEntries', coming.entry, { QuickChangesQty: 0 }],
      ['DanceRosterParticipants', coming.participant, { HasQuickChange: false, QuickChangeComments: 'Boots first' }],
    ],
  ],
  [
    'quick changes that are finished without a search are known all the same',
    ['Events', coming.event, { QuickChangesSkipped: true }],
    [['Events', coming.event, { QuickChangeResultsReady: true }]],
  ],
  ['whoever has come back is here, also when an earlier check-in arrives', door(here('18:10')), [door(here('18:40'))]],
  ['or an earlier check-out', door(left('18:30')), [door(here('18:40'))]],
  ['whoever was sent home after that has left', door(left('18:50')), [door(left('18:50'))]],
  ['also when an earlier check-in arrives', door(here('18:45')), [door(left('18:50'))]],
  ['and when somebody takes back an earlier check-out of their own', door(takeBack('18:45')), [door(left('18:50'))]],
  [
    'or a check-in, without a connection and so without knowing of it',
    door({ CheckedIn: false, CheckinTime: null, TakenBack: at('18:45') }),
    [door({ CheckedIn: true, ...left('18:50') })],
  ],
  ['whoever is sent home twice has left', door(left('18:55')), [door(left('18:55'))]],
  ['also when one of the two takes that back, as a mistake of their own', door(takeBack('18:55')), [door(left('18:50'))]],
  ['whose check-out is taken back is here', door(takeBack('18:50')), [door({ CheckedIn: true, CheckedOut: false, CheckoutTime: null })]],
  [
    'whoever was checked in by a clock that is ahead can be sent home',
    door({ CheckinTime: '2999-01-02T00:00:00.000Z', CheckedOut: true, CheckoutTime: '2999-01-01T00:00:00.000Z' }),
    [door({ CheckedOut: true })],
  ],
  [
    'a show that moves elsewhere leaves its rooms, and the step is open again',
    ['Events', touring.event, { Venue: barn }],
    [
      ['EventPerformers', touring.performer, { AssignedLocation: null, CheckInGroup: null }],
      ['Events', touring.event, { BackstageStepDone: false, SetupPhaseNumber: 2 }],
    ],
  ],
  [
    'when performers of a coming show lose their room, the step is open again',
    ['BackstageLocations', cellar, gone],
    [
      ['Events', coming.event, { BackstageStepDone: false, SetupPhaseNumber: 2 }],
      ['Events', past.event, { BackstageStepDone: true, SetupPhaseNumber: 3 }],
    ],
  ],
  [
    'quick changes follow when a dance is deleted, and past shows keep theirs',
    ['Dances', frost, gone],
    [
      ['ShowOrderEntries', touring.entry, { QuickChangesQty: 0 }],
      ['ShowOrderEntries', past.entry, { QuickChangesQty: 1 }],
    ],
  ],
  [
    'a step that somebody finishes while an earlier one is open again stays open',
    ['Events', nextShow, { DanceRosterStepDone: true }],
    [['Events', nextShow, { DanceRosterStepDone: false }]],
  ],
  [
    'quick changes that somebody skips then are still to do',
    ['Events', nextShow, { QuickChangesSkipped: true, QuickChangeStatus: 'SKIPPED' }],
    [['Events', nextShow, { QuickChangesSkipped: false, QuickChangeStatus: 'TODO' }]],
  ],
  [
    'and so does the stage',
    ['Events', nextShow, { SetupPhase: 'Add Details', SetupPhaseNumber: 2 }],
    [['Events', nextShow, { SetupPhase: 'Initial Setup', SetupPhaseNumber: 1 }]],
  ],
  [
    'a deleted student leaves coming shows, and past ones keep the name',
    ['Students', kim, gone],
    [
      ['EventPerformers', coming.performer, gone],
      ['DanceRosterParticipants', coming.participant, gone],
      ['EventPerformers', past.performer, { LastName: 'Li' }],
      ['DanceRosterParticipants', past.participant, { LastName: 'Li' }],
    ],
  ],
  [
    "a deleted student's reports go, and attendance stays",
    ['Students', joy, gone],
    [
      ['ProgressReports', report, gone],
      ['AttendanceRecords', attendance, { NameOfStudent: 'Joy Lee' }],
    ],
  ],
])('%s', async (_, [key, id, values], expected) => {
  await ask(table(key, id), values === gone ? undefined : fieldsOf(key, values), { method: values === gone ? 'DELETE' : 'PUT', token: tokens.ann });
  for (const [key, id, values] of expected) await expect.poll(async () => (await read(key, id)).data).toMatchObject(fieldsOf(key, values));
});

test('whoever was chosen until the performers are settled is one of them, and whose student is deleted stays one', async () => {
  await ask(table('Events', gala), fieldsOf('Events', { PerformersStepDone: true }), { method: 'PUT', token: tokens.ann });
  const performers = (await ask(table('EventPerformers'), undefined, { token: tokens.ann })).data.filter(
    (one: any) => one[fieldId('EventPerformers', 'Event')] === gala,
  );
  expect(performers).toMatchObject([{ FirstName: 'Lea' }, { Student: mia, FirstName: 'Mia' }].map(one => fieldsOf('EventPerformers', one)));
});

test('whoever starts a conversation takes part, and a message makes it new for the others', async () => {
  const add = async <K extends TableKey>(key: K, values: Values<K>, name: string) =>
    (await ask(table(key), fieldsOf(key, values), { token: tokens[name] })).data;
  const { id } = await add('Conversations', { Participants: [bob], LastActivity: '2001-01-01T00:00:00.000Z', Studio }, 'ann');
  const lastActivity = async () => (await read('Conversations', id, tokens.bob)).data[fieldId('Conversations', 'LastActivity')];
  const start = await lastActivity();
  expect(start > '2002').toBe(true);
  const message = await add('Messages', { Conversation: id, MessageText: 'Hi', Sender: ann }, 'bob');
  expect(message).toMatchObject(fieldsOf('Messages', { Sender: bob }));
  expect((await lastActivity()) > start).toBe(true);
  const marks = async (name: string) => (await ask(table('ConversationReads'), undefined, { token: tokens[name] })).data;
  expect([await marks('ann'), (await marks('bob')).map((mark: any) => mark.created_at > message.created_at)]).toEqual([[], [true]]);
});

test('whoever is put on a show joins the crew, and leaves it with the last one', async () => {
  const shifts = [];
  for (const Event of [nextShow, lastShow])
    shifts.push((await ask(table('EventStaff'), fieldsOf('EventStaff', { User: bob, Event, Studio }), { token: tokens.ann })).data.id);
  const isCrew = async () => (await read('Users', bob)).data[fieldId('Users', 'IsEventStaff')];
  for (const [n, id] of shifts.entries()) {
    expect(await isCrew()).toBe(true);
    expect([n, (await ask(table('EventStaff', id), undefined, { method: 'DELETE', token: tokens.ann })).status]).toEqual([n, 200]);
  }
  expect(await isCrew()).toBeFalsy();
});

test('the server tells people on their phones; others do as far as they may', async () => {
  await ask(`${server.url}/devices`, { deviceId: 'phone', token: tokens.bob });
  await act('tell');
  const reader = (await fetch(`${server.url}/devices/phone/notifications`)).body!.pipeThrough(new TextDecoderStream()).getReader();
  expect((await reader.read()).value).toContain(`"params":{"${datasourceId}.${schema.Events.id}":${nextShow}}`);
  const send = (name: string, titleText = 'Hi') => ask(`${server.url}/notifications`, { token: tokens[name], audience: [bob], titleText, bodyText: '' });
  const approve = (Approved: boolean) => ask(table('Users', bob), fieldsOf('Users', { Approved }), { method: 'PUT', token: tokens.ann });
  await approve(false);
  await send('ann', 'For members only');
  await approve(true);
  expect([(await send('ann')).status, (await send('bob')).status]).toEqual([202, 403]);
  expect((await reader.read()).value).toContain('"title":"Hi"');
  await reader.cancel();
});
