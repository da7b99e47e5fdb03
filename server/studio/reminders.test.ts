import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { customActions } from '../../app/registry/custom-actions.ts';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { type ServerOptions, startServer } from '../start.ts';
import { ask } from '../testClient.ts';
import { actions } from './actions.ts';
import { fieldId, fieldsOf, type Values } from './keys.ts';
import { sendSecondReminders } from './reminders.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';

const DAY = 86_400_000;
const start = Date.now();
const at = (moment: number) => new Date(moment).toISOString();

const draft = new Draft();
const [Studio, elsewhere] = ['N1', 'S1'].map(OrganizationCode => draft.add('Studios', { Name: 'Same Name', OrganizationCode })) as [number, number];
const students = [0, 1, 2].map(() => draft.add('Students', { Studio })) as [number, number, number];
const person = (name: string, values: Values<'Users'>) =>
  draft.add('Users', { Email: `${name}@x.example`, Password: 'p', Approved: true, Studio, IsGuardian: true, ...values });
const people = {
  admin: person('admin', { IsAdmin: true }),
  staff: person('staff', { IsStaff: true }),
  ann: person('ann', { Students: [students[0], students[1]] }),
  bob: person('bob', { Students: [students[1]] }),
  blocked: person('blocked', { Students: [students[0]], Approved: null }),
  moved: person('moved', { Students: [students[0]], Studio: elsewhere }),
};
const lesson = draft.add('Classes', { NameOfClassGroup: 'Tap I', Students: [students[0]], Studio });
const emptyLesson = draft.add('Classes', { NameOfClassGroup: 'Tap II', Students: [students[2]], Studio });
const show = draft.add('Events', { NameOfEvent: 'Gala', Students: [students[0], students[1]], Studio });

const reminder = (values: Values<'Reminders'>) => draft.add('Reminders', { Title: 'Shoes', Details: 'Bring both.', Studio, ...values });
const unsent = { class: reminder({ Class: lesson }), event: reminder({ Event: show }), all: reminder({}), nobody: reminder({ Class: emptyLesson }) };
/** A second one was wanted a day ahead, which was a minute ago. */
const missed = { SentAt: at(start - 3 * DAY), updated_at: at(start - 3 * DAY), SecondaryReminderEnabled: true, HowManyDaysInAdvance: 1 };
const ReminderDate = at(start + DAY - 60_000);
const due = reminder({ ...missed, ReminderDate, Class: lesson });
const later = reminder({ ...missed, ReminderDate: at(start + 9 * DAY), Class: lesson });
reminder({ ...missed, ReminderDate, SentAt: null });
reminder({ ...missed, ReminderDate, SecondaryReminderEnabled: null });
reminder({ ...missed, ReminderDate, updated_at: at(start) });

const data = mkdtempSync(join(tmpdir(), 'reminders-'));
const definition = { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } };
const open = (everyMinute?: ServerOptions['everyMinute']) => startServer({ definition, rules, actions, records: draft.content, data, everyMinute });
let server: Awaited<ReturnType<typeof open>>;
const tokens: { [name: string]: string } = {};
beforeAll(async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  server = await open();
  for (const name of Object.keys(people)) {
    tokens[name] = (await ask(`${server.url}/databases/${datasourceId}/sessions`, { email: `${name}@x.example`, password: 'p' })).data.token;
    await ask(`${server.url}/devices`, { deviceId: name, token: tokens[name] });
  }
});
afterAll(async () => {
  vi.useRealTimers();
  await server.close();
  rmSync(data, { recursive: true });
});

/** What has been sent since this was last asked, by person. */
function takePushes() {
  const database = new DatabaseSync(join(data, 'studio.db'));
  const rows = database.prepare('SELECT device, push FROM "server pushes" ORDER BY device').all();
  database.exec('DELETE FROM "server pushes"');
  database.close();
  return rows.map(({ device, push }) => [device, JSON.parse(String(push))] as const);
}
const send = (id: number, name = 'admin') => {
  const { id: action, inputs } = customActions.sendReminder;
  return ask(`${server.url}/databases/${datasourceId}/custom_actions/${action}`, { inputs: { [inputs.reminder]: String(id) } }, { token: tokens[name] });
};
const change = (id: number, values: Values<'Reminders'>) =>
  ask(`${server.url}/databases/${datasourceId}/tables/${schema.Reminders.id}/${id}`, fieldsOf('Reminders', values), { method: 'PUT', token: tokens.admin });

test.each([
  ['class', ['ann'], 'Tap I', 'Shoes'],
  ['event', ['ann', 'bob'], 'Gala', 'Bring both.'],
  ['all', ['admin', 'ann', 'bob', 'staff'], 'Same Name', 'Shoes'],
] as const)('a reminder goes out once, to those whom it is for: %s', async (kind, audience, about, body) => {
  expect((await send(unsent[kind], 'staff')).status).toBe(403);
  expect((await send(unsent[kind])).status).toBe(200);
  const pushes = takePushes();
  expect(pushes.map(([name]) => name)).toEqual(audience);
  const params = { [`${datasourceId}.${schema.Reminders.id}`]: unsent[kind] };
  expect(pushes[0]![1]).toMatchObject({ title: `New Reminder re:\u00a0${about}`, body, payload: { route: { params } } });
  expect([(await send(unsent[kind])).status, takePushes()]).toEqual([409, []]);
});

test('a reminder for nobody says so, and counts as not sent', async () => {
  expect((await send(unsent.nobody)).data.message).toBe('There is nobody to send this reminder to.');
  expect((await change(unsent.nobody, {})).data[fieldId('Reminders', 'SentAt')]).toBeNull();
});

test('the second one comes at its hour, once, also if the server was down by then', async () => {
  const told = () => takePushes().map(([name, { payload }]) => [name, ...Object.values(payload.route.params)]);
  const restart = async () => {
    await server.close();
    server = await open(sendSecondReminders);
  };
  await restart();
  expect(told()).toEqual([['ann', due]]);
  await change(due, { SecondaryReminderSent: null });
  await restart();
  expect(told()).toEqual([]);

  await change(later, { ReminderDate: at(Date.now() + DAY + 30_000) });
  vi.advanceTimersByTime(60_000);
  expect(told()).toEqual([['ann', later]]);
  vi.advanceTimersByTime(60_000);
  expect(told()).toEqual([]);
});
