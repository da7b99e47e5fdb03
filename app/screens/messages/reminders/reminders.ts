import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { list } from '../../../builders/lists.ts';
import { pill } from '../../../builders/notes.ts';
import { caption, column, label, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { ownStudio, user } from '../../../builders/sources.ts';
import { lined } from '../lined.ts';

export default screen('reminders', () => ({
  // Beneath may lie the form that made one.
  top: appBar('Reminders', ['arrow-back', open('adminHome', 'SLIDE_RIGHT', user.Studio)], ['add', open('reminderAddStep1')]),
  body: [
    list('Reminders', {
      where: reminder => [ownStudio(reminder)],
      by: reminder => reminder.ReminderDate,
      newestFirst: true,
      paged: true,
      tap: open('reminderSent'),
      each: reminder =>
        lined(
          column({ flex: 1, gap: 2 }, label(reminder.Title, { multiline: false }), caption(reminder.ReminderDate.as('absoluteDatetime'))),
          when(reminder.SentAt.hasValue, pill('Sent', colors.active)),
          when(reminder.SentAt.isEmpty, pill('Not sent', colors.draft)),
        ),
      empty: 'No reminders so far',
    }),
  ],
}));
