import { back, open, run, update } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { centred, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

const reminder = given('Reminders');

/** Opens the screen that sends the reminder, and says that it may: a link leads there, too. */
export const send = [
  update(user, { ReminderToSend: reminder.ID }),
  when(reminder.Event.ID.hasValue, open('eventTrigger', 'NONE')),
  when(reminder.Event.ID.isEmpty, open('trigger', 'NONE')),
];

/** Sends as soon as it opens, and goes on. Whoever comes back to it, or hasn't asked for it, is taken further back. */
const sender = (key: ScreenKey) =>
  screen(key, () => ({
    statusBar: 'dark',
    top: appBar('Reminder', close, undefined, lightBar),
    body: centred('The reminder goes out now. If it can not be sent, close this page and try again.'),
    onVisit: [
      when(reminder.SentAt.hasValue, back),
      when(user.ReminderToSend.isNot(reminder.ID), back),
      when(
        user.ReminderToSend.is(reminder.ID),
        run('sendReminder', { reminder: reminder.ID }),
        open('reminderSent', 'NONE'),
        update(user, { ReminderToSend: null }),
      ),
    ],
  }));

export const senders = [sender('trigger'), sender('eventTrigger')];
