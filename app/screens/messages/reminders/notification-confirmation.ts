import { back } from '../../../builders/actions.ts';
import { question } from '../../../builders/cards.ts';
import { button } from '../../../builders/library.ts';
import { centred } from '../../../builders/objects.ts';
import { Day, given } from '../../../builders/sources.ts';

const { SentAt, SecondaryReminderDate } = given('Reminders');
/** The day, which the record keeps as a text. */
const secondDay = new Day('dateOnly', SecondaryReminderDate.source);

export default question(
  'notificationConfirmation',
  centred(
    ['Initial notification was sent\u00a0', SentAt.as('relativeDate'), '.\u00a0\n\nA second reminder has been sent\n', secondDay.as('dateOnlyRelative'), '.'],
    { fontWeight: '500' },
  ),
  button('OK', back),
);
