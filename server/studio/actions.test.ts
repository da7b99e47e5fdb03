import { afterAll, beforeAll, expect, test } from 'vitest';
import { customActions } from '../../app/registry/custom-actions.ts';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { startServer } from '../start.ts';
import { ask, query } from '../testClient.ts';
import { actions } from './actions.ts';
import { fieldId, type TableKey, type Values } from './keys.ts';
import { readPdf } from './paper/test/readPdf.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';

const draft = new Draft();
const [studio, otherStudio] = ['N1', 'S1'].map(OrganizationCode => draft.add('Studios', { OrganizationCode })) as [number, number];
const person = (Email: string, values: Values<'Users'>) => draft.add('Users', { Email, Password: 'p', Approved: true, Studio: studio, FlowStep: 1, ...values });
const user = person('a@x.example', { IsStaff: true });
const relative = person('parent@x.example', { IsGuardian: true });
person('crew@x.example', { IsEventStaff: true });
const shirt = draft.add('TShirtSizes', { Name: 'Youth M' });
const students = ['Ann', 'Bob', 'Cem', 'Анна’s Dvořák'].map(FirstName =>
  draft.add('Students', { FirstName, LastName: 'Lee', TShirtSize: shirt, Studio: studio }),
);
const lesson = draft.add('Classes', { Students: students.slice(0, 2), Studio: studio });
const otherLesson = draft.add('Classes', { Studio: otherStudio });
const dance = draft.add('Dances', { NameOfDance: 'Ember', StagePrepNotes: 'Fog', Students: students.slice(1, 3), Studio: studio });
const event = draft.add('Events', {
  NameOfEvent: 'Don’t',
  EventID: 'gala',
  Classes: [lesson],
  Dances: [dance],
  Students: students.slice(3),
  Studio: studio,
  StartDateTime: '2026-12-01T18:00:00Z',
});
const oldEvent = draft.add('Events', { Studio: studio });
const job = draft.add('Jobs', { Status: 'In Progress', Count: 1, Event: event, Studio: studio });
draft.add('ShowOrderEntries', { OrderNumber: 1, DanceName: 'Ember', Dance: dance, Event: event, Studio: studio });
const [hall, attic] = ['Hall', 'Attic'].map(BackstageLocation => draft.add('BackstageLocations', { BackstageLocation, Studio: studio })) as [number, number];
const performers = students.map((Student, n) =>
  draft.add('EventPerformers', {
    FirstName: ['Ann', 'Bob', 'Cem', 'Анна’s Dvořák'][n],
    LastName: 'Lee',
    AssignedLocation: n % 2 ? attic : null,
    Student,
    Event: event,
  }),
);
draft.add('Props', { Title: 'Lantern', Quantity: 2, AdditionalDetails: 'One flickers', Dance: dance, Studio: studio });
const dropped = draft.add('Dances', { NameOfDance: 'Gone', Studio: studio });
const roster = [
  { Student: students[2], Dance: dance, FirstName: 'Cem', QuickChangeComments: 'Boots first' },
  { Student: students[2], Dance: dance, FirstName: 'Cem', QuickChangeComments: 'Then the crown' },
  { Student: students[3], Dance: dance, FirstName: 'Анна' },
  { Student: students[2], Dance: dropped, FirstName: 'Cem' },
].map(participant => draft.add('DanceRosterParticipants', { ...participant, LastName: 'Lee', Event: event }));
const [early, late] = ['Dora', 'Emil'].map(FirstName => draft.add('Students', { FirstName, Dances: [dropped], Studio: studio })) as [number, number];
const tour = draft.add('Events', { Students: [early, late], Studio: studio });
draft.add('EventPerformers', { Student: early, Event: tour });
draft.add('DanceRosterParticipants', { Student: early, Dance: dropped, Event: tour });
const finished = { ClassesStepDone: true, PerformersStepDone: true, DancesStepDone: true };
const settled = draft.add('Events', { ...finished, Students: [early], Dances: [dropped], Studio: studio });
// Of a student who was deleted after the show.
draft.add('DanceRosterParticipants', { FirstName: 'Lea', Dance: dropped, Event: settled });
const begun = draft.add('Events', { ClassesStepDone: true, Students: [late], Studio: studio });

let server: Awaited<ReturnType<typeof startServer>>;
let token: string;
let parent: string;
let crew: string;
beforeAll(async () => {
  server = await startServer({
    definition: { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } },
    rules,
    actions,
    records: draft.content,
  });
  const signIn = async (email: string) => (await ask(`${server.url}/databases/${datasourceId}/sessions`, { email, password: 'p' })).data.token;
  [token, parent, crew] = [await signIn('a@x.example'), await signIn('parent@x.example'), await signIn('crew@x.example')];
});
afterAll(() => server.close());

const commas = (id: number) => id.toLocaleString('en-US');
const run = <A extends keyof typeof customActions>(key: A, given: { [input in keyof (typeof customActions)[A]['inputs']]: string }, as = token) => {
  const ids = customActions[key].inputs as { [name: string]: string };
  const inputs = Object.fromEntries(Object.entries(given).map(([name, text]) => [ids[name], text]));
  return ask(`${server.url}/databases/${datasourceId}/custom_actions/${customActions[key].id}`, { appId: 'studio', inputs }, { token: as });
};
const table = (key: TableKey, rest = '') => `${server.url}/databases/${datasourceId}/tables/${schema[key].id}${rest}`;
const read = async (key: TableKey, id: number) => (await ask(table(key, `/${id}`), undefined, { token })).data;
const linked = async (relation: 'Dances' | 'Events', id: number) =>
  (await ask(table('Students', query({ filter: JSON.stringify({ fieldId: fieldId('Students', relation), id }) })), undefined, { token })).data.map(
    (student: { id: number }) => student.id,
  );

test("a class's students are put into a dance and taken out again; others stay", async () => {
  const inputs = { class: commas(lesson), dance: commas(dance) };
  expect((await run('linkClassStudents', inputs)).data).toEqual({ response: { data: {} } });
  expect(await linked('Dances', dance)).toEqual(students.slice(0, 3));
  await run('unlinkClassStudents', inputs);
  expect(await linked('Dances', dance)).toEqual([students[2]]);
});

test.each([
  ['another studio', commas(otherLesson), 403],
  ['a class that is gone', '9,999', 404],
  ['no number', '12a', 422],
  ['nothing', '', 422],
])('an action refuses %s and changes nothing', async (_, given, status) => {
  const reply = await run('linkClassStudents', { class: given, dance: commas(dance) });
  expect([reply.status, typeof reply.data.message]).toEqual([status, 'string']);
  expect(await linked('Dances', dance)).toEqual([students[2]]);
});

test.each([
  ['1', '(312) 555-0123', 13125550123],
  ['1', '+1 312 555 0123', 13125550123],
  ['-', '0049 30 1234567', 49301234567],
  ['-', '', null],
  ['1', '1'.repeat(30), null],
])('a phone number becomes digits: %s %s', async (country, number, expected) => {
  expect((await run('phoneDigits', { country, number })).data.response.data).toEqual({ 'Phone Number': expected });
});

const ended = async () => {
  const record = await read('Jobs', job);
  return (['Status', 'Count'] as const).map(field => record[fieldId('Jobs', field)]);
};

test("an event's performers become the students of its classes, and the job says how it ended", async () => {
  const inputs = { event: commas(event), job: commas(job) };
  expect((await run('addClassStudents', inputs, parent)).status).toBe(403);
  expect([await ended(), await linked('Events', event)]).toEqual([['In Progress', 1], students.slice(3)]);
  expect((await run('addClassStudents', { ...inputs, event: '9' })).status).toBe(404);
  expect([await ended(), await linked('Events', event)]).toEqual([['Failed', 0], students.slice(3)]);
  expect((await run('addClassStudents', inputs)).status).toBe(200);
  expect([await ended(), await linked('Events', event)]).toEqual([['Completed', 0], students.slice(0, 2)]);
});

test('a mark that arrives after the one that has put it right changes nothing', async () => {
  const day = '2026-10-05';
  const given = { class: commas(lesson), student: commas(students[0]!), tag: day, day };
  const mark = async (minute: string, present: string) => {
    await run('markAttendance', { ...given, time: `${day}T16:${minute}:00.000Z`, present });
    return (await ask(table('AttendanceRecords'), undefined, { token })).data.map((record: object) => record[fieldId('AttendanceRecords', 'Present') as never]);
  };
  expect([await mark('02', 'no'), await mark('01', 'yes'), await mark('03', 'yes')]).toEqual([[false], [false], [true]]);
});

const forStaff = [
  ...(['addClassStudents', 'addStudentsOfClass', 'addPerformerRecords', 'prepareRoster', 'addClassToRoster', 'markAttendance'] as const),
  ...(['assignClass', 'removeDuplicates', 'integrityCheck', 'masterTechPdf', 'programPdf', 'checkInListPdf', 'tShirtSizesPdf', 'propsPdf'] as const),
];
test.each(forStaff)('%s is refused to the crew', async key => {
  const inputs: { [name: string]: number } = { event, class: lesson, dance, job, user, location: hall };
  const given = Object.fromEntries(Object.keys(customActions[key].inputs).map(name => [name, commas(inputs[name] ?? 0)]));
  expect((await run(key, given as never, crew)).status).toBe(403);
});

test.each([
  ['masterTechPdf', 'MasterTechPDFURL', '1. Ember', 'Fog'],
  ['programPdf', 'ProgramPDFURL', 'Ember', 'Cem Lee, Анна Lee'],
  ['checkInListPdf', 'CheckInListPDFURL', 'Lee, Анна’s Dvořák', 'Attic'],
  ['tShirtSizesPdf', 'TShirtSizesPDFURL', 'Lee, Анна’s Dvořák', '4'],
  ['propsPdf', 'PropsPDFURL', '1. Ember', '2 Lantern. One flickers.'],
] as const)('%s: the document is there with the answer, with all its letters', async (key, url, ...expected) => {
  const start = 'Dec 1, 2026, noon';
  const byEvent = key === 'masterTechPdf' || key === 'propsPdf';
  expect((await run(key, { event: commas(event), start, ...(byEvent ? { key: 'gala' } : { user: commas(user) }) } as never)).status).toBe(200);
  const about = await read('Events', event);
  const step = byEvent ? about[fieldId('Events', 'PDFFlowStep')] : (await read('Users', user))[fieldId('Users', 'FlowStep')];
  expect(step).toBe(3);
  const document = await fetch(`${server.url}/uploads/${about[fieldId('Events', url)]}`);
  expect(document.headers.get('Content-Type')).toBe('application/pdf');
  expect(readPdf(await document.bytes()).flat()).toEqual(expect.arrayContaining(['Don’t', start, ...expected]));
});

test('the performers of a class get one room, and all others stay where they are', async () => {
  await run('assignClass', { class: commas(lesson), event: commas(event), location: commas(hall) });
  const rooms = await Promise.all(performers.map(async id => (await read('EventPerformers', id))[fieldId('EventPerformers', 'AssignedLocation')]));
  expect(rooms).toEqual([hall, hall, null, attic]);
});

test('nobody is taken off a roster while a colleague still chooses who takes part', async () => {
  expect((await run('prepareRoster', { event: commas(event) })).status).toBe(409);
  expect((await Promise.all(roster.map(id => read('DanceRosterParticipants', id)))).map(({ id }) => id)).toEqual(roster);
});

test('the integrity check names whoever dances what the event has dropped, to whoever runs it and nobody else', async () => {
  await run('integrityCheck', { event: commas(event), user: commas(relative), job: commas(job) });
  const { [fieldId('Users', 'AuxFlowResultText')]: found, [fieldId('Users', 'FlowStep')]: step } = await read('Users', user);
  expect([found, step]).toEqual([expect.stringMatching(/^Cem Lee in "Gone"\. /), 3]);
});

test('of double entries on a roster the oldest stays, with what stood on the others', async () => {
  await run('removeDuplicates', { job: commas(job), event: commas(event) });
  const left = await Promise.all(roster.map(id => read('DanceRosterParticipants', id)));
  expect(left.map(entry => entry.id)).toEqual([roster[0], undefined, ...roster.slice(2)]);
  expect(left[0][fieldId('DanceRosterParticipants', 'QuickChangeComments')]).toBe('Boots first\nThen the crown');
});

test('an event is deleted by staff, once; everybody else hears that it was not', async () => {
  const remove = async (as?: string) => (await run('deleteEvent', { event: commas(oldEvent) }, as)).data.response.data;
  expect([await remove(parent), await remove(), await remove()]).toEqual([{ result: 'REFUSED' }, { result: 'STARTED' }, { result: 'REFUSED' }]);
});

/** The students on the roster of an event. */
async function dancing(event: number) {
  const filter = JSON.stringify({ fieldId: fieldId('DanceRosterParticipants', 'Event'), id: event });
  const { data } = await ask(table('DanceRosterParticipants', query({ filter })), undefined, { token });
  return data.map((participant: any) => participant[fieldId('DanceRosterParticipants', 'Student')]);
}

test('whoever joins a show while a dance is out of it dances when it comes back', async () => {
  expect((await run('addPerformerRecords', { event: commas(tour), job: commas(job) })).status).toBe(200);
  expect(await dancing(tour)).toEqual([early, late]);
});

test('a roster that is prepared again keeps the name of a student who has been deleted', async () => {
  expect((await run('prepareRoster', { event: commas(settled) })).status).toBe(200);
  expect(await dancing(settled)).toEqual([null, early]);
});

test('whoever still chooses when a colleague has finished the step is told so, and changes nothing', async () => {
  const choose = (key: TableKey, id: number, relation: string, other: number) => ask(table(key, `/${id}/${relation}`), { id: other }, { token });
  const replies = [
    await run('addClassStudents', { event: commas(begun), job: commas(job) }),
    await run('addStudentsOfClass', { event: commas(settled), class: commas(lesson), job: commas(job) }),
    await choose('Students', late, fieldId('Students', 'Events'), settled),
    await choose('Events', settled, fieldId('Events', 'Dances'), dance),
    await choose('Events', settled, fieldId('Events', 'Classes'), lesson),
  ];
  expect(replies.map(({ status }) => status)).toEqual([409, 409, 409, 409, 409]);
  expect([await linked('Events', settled), await linked('Events', begun)]).toEqual([[early], [late]]);
});
