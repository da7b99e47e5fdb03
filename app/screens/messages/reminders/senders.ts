import { back, open, run } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { centred, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

const reminder = given('Reminders');

/** Opens the screen that sends the reminder. */
export const send = [when(reminder.Event.ID.hasValue, open('eventTrigger', 'NONE')), when(reminder.Event.ID.isEmpty, open('trigger', 'NONE'))];

/** Sends as soon as it opens, and goes on. Whoever comes back to it is taken further back. */
const sender = (key: ScreenKey) =>
  screen(key, () => ({
    statusBar: 'dark',
    top: appBar('Reminder', close, undefined, lightBar),
    body: centred('The reminder goes out now. If it can not be sent, close this page and try again.'),
    onVisit: [
      when(reminder.SentAt.hasValue, back),
      when(reminder.SentAt.isEmpty, run('sendReminder', { reminder: reminder.ID }), open('reminderSent', 'NONE')),
    ],
  }));

export const senders = [sender('trigger'), sender('eventTrigger')];
