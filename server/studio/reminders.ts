import { schema } from '../../app/registry/schema.ts';
import { Access } from '../access.ts';
import { all, named, sql } from '../database/sql.ts';
import type { Services } from '../services.ts';
import { Desk } from './desk.ts';
import { fieldId } from './keys.ts';
import { hasA, is } from './rules/who.ts';
import type { Told } from './studioRecords.ts';

const DAY = 86_400_000;
type Reminder = Told<'Reminders'>;

/** The accounts of a class's students, or of a show's. */
const families = (desk: Desk, key: 'Classes' | 'Events', id: number) =>
  desk.linked(key, 'Students', id).flatMap(student => desk.linked('Students', 'Users', student));

/** What it is about, its words, and for whom it is: everybody, unless it says more. */
function addressed(desk: Desk, { Title, Details, Class, Event, Studio }: Reminder): readonly [about: string, text: string, people?: readonly number[]] {
  if (Event) return [desk.read('Events', Event).NameOfEvent, Details, families(desk, 'Events', Event)];
  if (Class) return [desk.read('Classes', Class).NameOfClassGroup, Title, families(desk, 'Classes', Class)];
  return [desk.read('Studios', Studio).Name, Title];
}

/** Tells those whom a reminder is for on their phones. False when there is nobody. */
export function remind(desk: Desk, reminder: Reminder): boolean {
  const members = desk.of('Users', 'Studio', reminder.Studio).flatMap(({ id, Approved, IsPortalUser }) => (Approved && !IsPortalUser ? id : []));
  const [about, text, people = members] = addressed(desk, reminder);
  const reached = new Set(people).intersection(new Set(members));
  desk.push([...reached], { title: `New Reminder re:\u00a0${about ?? ''}`, body: text ?? '', opens: 'reminderSent', records: { Reminders: reminder.id } });
  return reached.size > 0;
}

const reminders = named(schema.Reminders.id);
const wanted = all([is('Reminders', 'SecondaryReminderEnabled'), hasA('Reminders', 'SentAt'), hasA('Reminders', 'HowManyDaysInAdvance')]);

/**
 * Sends the second reminders whose hour has come. What was changed since that hour was set too late, or has gone out already: sending
 * is a change, too. So none goes out twice, and none is lost while the server is down.
 */
export function sendSecondReminders(services: Services) {
  const desk = new Desk({ services, access: new Access(services, undefined), inputs: {} });
  const ahead = services.database.all(sql`SELECT id FROM ${reminders} WHERE ${wanted} AND ${named(fieldId('Reminders', 'ReminderDate'))} > updated_at`);
  for (const { id } of ahead) {
    const reminder = desk.read('Reminders', id as number);
    const hour = Date.parse(reminder.ReminderDate) - Math.abs(Math.floor(reminder.HowManyDaysInAdvance)) * DAY;
    if (hour > Date.parse(reminder.updated_at) && hour <= Date.now())
      desk.attempt(() => desk.change('Reminders', reminder.id, { SecondaryReminderSent: remind(desk, reminder) }));
  }
}
