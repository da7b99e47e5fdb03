import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import { remind } from '../reminders.ts';
import { admins } from '../rules/who.ts';

/** Once, whoever taps how often. */
export const sendReminder = action('sendReminder', admins, ({ reminder: named }, desk) => {
  const reminder = desk.named('Reminders', named);
  if (reminder.SentAt) throw new Refusal(409, 'This reminder has been sent already.');
  if (!remind(desk, reminder)) throw new Refusal(422, 'There is nobody to send this reminder to.');
  desk.change('Reminders', reminder.id, { SentAt: new Date().toISOString() });
});
