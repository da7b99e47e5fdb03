import { afterAll, beforeAll, expect, test } from 'vitest';
import { customActions } from '../../app/registry/custom-actions.ts';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { startServer } from '../start.ts';
import { ask, query } from '../testClient.ts';
import { actions } from './actions.ts';
import { fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';

const draft = new Draft();
const [studio, otherStudio] = ['N1', 'S1'].map(OrganizationCode => draft.add('Studios', { OrganizationCode })) as [number, number];
const user = draft.add('Users', { Email: 'a@x.example', Password: 'p', Approved: true, Studio: studio, FlowStep: 1 });
const students = ['Ann', 'Bob', 'Cem', 'Dvořák (the third)'].map(FirstName => draft.add('Students', { FirstName, LastName: 'Lee', Studio: studio }));
const lesson = draft.add('Classes', { Students: students.slice(0, 2), Studio: studio });
const otherLesson = draft.add('Classes', { Studio: otherStudio });
const dance = draft.add('Dances', { NameOfDance: 'Ember', Students: students.slice(1, 3), Studio: studio });
const event = draft.add('Events', {
  NameOfEvent: 'Gala',
  EventID: 'gala',
  Classes: [lesson],
  Students: students.slice(3),
  Studio: studio,
  StartDateTime: '2026-12-01T18:00:00Z',
});
const job = draft.add('Jobs', { Status: 'In Progress', Event: event, Studio: studio });
draft.add('ShowOrderEntries', { OrderNumber: 1, DanceName: 'Ember', Dance: dance, Event: event, Studio: studio });
draft.add('EventPerformers', { FirstName: 'Dvořák (the third)', LastName: 'Lee', Event: event });

let server: Awaited<ReturnType<typeof startServer>>;
let token: string;
beforeAll(async () => {
  server = await startServer({
    definition: { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } },
    rules,
    actions,
    records: draft.content,
  });
  token = (await ask(`${server.url}/databases/${datasourceId}/sessions`, { email: 'a@x.example', password: 'p' })).data.token;
});
afterAll(() => server.close());

const commas = (id: number) => id.toLocaleString('en-US');
const run = <A extends keyof typeof customActions>(key: A, given: { [input in keyof (typeof customActions)[A]['inputs']]: string }) => {
  const ids = customActions[key].inputs as { [name: string]: string };
  const inputs = Object.fromEntries(Object.entries(given).map(([name, text]) => [ids[name], text]));
  return ask(`${server.url}/databases/${datasourceId}/custom_actions/${customActions[key].id}`, { appId: 'studio', inputs }, { token });
};
const table = (key: TableKey, rest = '') => `${server.url}/databases/${datasourceId}/tables/${schema[key].id}${rest}`;
const read = async (key: TableKey, id: number) => (await ask(table(key, `/${id}`), undefined, { token })).data;
const change = <K extends TableKey>(key: K, id: number, values: Values<K>) => ask(table(key, `/${id}`), fieldsOf(key, values), { method: 'PUT', token });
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

test("an event's performers become the students of its classes", async () => {
  await run('addClassStudents', { event: commas(event), job: commas(job) });
  expect(await linked('Events', event)).toEqual(students.slice(0, 2));
  expect((await read('Jobs', job))[fieldId('Jobs', 'Status')]).toBe('Completed');
});

test.each([
  ['masterTechPdf', 'MasterTechPDFURL', { key: 'gala', event: commas(event) }],
  ['programPdf', 'ProgramPDFURL', { user: commas(user), event: commas(event) }],
  ['checkInListPdf', 'CheckInListPDFURL', { user: commas(user), event: commas(event) }],
] as const)('%s: the last step comes after the one that the page writes', async (key, url, inputs) => {
  const onEvent = key === 'masterTechPdf';
  const step = async () =>
    onEvent ? (await read('Events', event))[fieldId('Events', 'PDFFlowStep')] : (await read('Users', user))[fieldId('Users', 'FlowStep')];
  expect((await run(key, inputs as never)).status).toBe(200);
  expect(await step()).toBe(2);
  await (onEvent ? change('Events', event, { PDFFlowStep: 2 }) : change('Users', user, { FlowStep: 2 }));
  await expect.poll(step, { timeout: 4000 }).toBe(3);
  const document = await fetch((await read('Events', event))[fieldId('Events', url)]);
  expect(document.headers.get('Content-Type')).toBe('application/pdf');
  const text = Buffer.from(await document.arrayBuffer()).toString('latin1');
  expect([text.slice(0, 8), text.slice(-6)]).toEqual(['%PDF-1.4', '%%EOF\n']);
  expect(text).toContain('Gala');
  expect(text).toContain({ masterTechPdf: '(1. Ember)', programPdf: '(Cem Lee)', checkInListPdf: '(Lee, Dvorák \\(the third\\))' }[key]);
});
