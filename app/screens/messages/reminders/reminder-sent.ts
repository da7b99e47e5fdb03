import { back, open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { button, outlined } from '../../../builders/library.ts';
import { captioned, detail } from '../../../builders/notes.ts';
import { divider, headline, label, when } from '../../../builders/objects.ts';
import { only } from '../../../builders/roles.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { goesOut } from './goes-out.ts';
import { send } from './senders.ts';

const reminder = given('Reminders');
const { SentAt, SecondaryReminderSent: isRepeated } = reminder;

/** The reminder for those whom it reaches, and for admins what has become of it. */
export default screen('reminderSent', () => ({
  // Beneath lies the screen that has sent it.
  top: appBar('Reminder', ['arrow-back', only('admins', open('reminders', 'SLIDE_RIGHT')), back]),
  body: [
    headline(reminder.Title),
    label(reminder.Details),
    detail('Class', [reminder.Class.NameOfClassGroup]),
    detail('Event', [reminder.Event.NameOfEvent]),
    captioned('Date', reminder.ReminderDate.as('absoluteDatetime')),
    only(
      'admins',
      divider,
      when(SentAt.isEmpty, label('Not sent yet'), goesOut, button('SEND', send)),
      when(SentAt.hasValue, captioned('Sent', SentAt.as('absoluteDatetime'))),
      when(isRepeated.isFalse, outlined('Secondary Reminder', open('secondaryReminder'))),
      when(isRepeated.isTrue, outlined('Secondary Reminder Sent', open('notificationConfirmation', 'MODAL'))),
    ),
  ],
}));
