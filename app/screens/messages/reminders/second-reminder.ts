import { type Actions, back, open, update } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { editForm } from '../../../builders/form.ts';
import { button } from '../../../builders/library.ts';
import { captioned, info, warning } from '../../../builders/notes.ts';
import { label, when } from '../../../builders/objects.ts';
import type { Pieces } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { computed, fieldOf, given, now, typed, type Value } from '../../../builders/sources.ts';
import { either } from '../../../builders/switches.ts';
import { goesOut } from './goes-out.ts';
import { send } from './senders.ts';

const [reminder, audience] = [given('Reminders'), given('ReminderAudiences')];
const { SecondaryReminderEnabled: isWanted, HowManyDaysInAdvance, ReminderDate } = reminder;
/** Whole days, and none after the date. */
const wholeDays = (days: Value) => computed('number', 'abs', computed('number', 'floor', days));
const days = wholeDays(HowManyDaysInAdvance);

const typedDays = typed('form', fieldOf('Reminders', 'HowManyDaysInAdvance').id);
const isTooLate = computed('date', 'subtraction', ReminderDate, wholeDays(typedDays)).before(now);

/** Whether a second reminder goes out, and how long before the date. */
const choice = (text: string, then: Actions): Pieces => [
  label('Enable Secondary Reminder?'),
  either('No', isWanted, 'Yes'),
  when(isWanted.isFalse, button(text, [update(reminder, { SecondaryReminderEnabled: false, SecondaryReminderSent: false }), then])),
  when(
    isWanted.isTrue,
    when(typedDays.hasValue, when(isTooLate, warning('That moment is past: the second reminder will not go out.'))),
    editForm(reminder, {
      fields: [['HowManyDaysInAdvance', { required: true, placeholder: 'Enter number of days' }]],
      submit: [
        text,
        update(reminder, {
          HowManyDaysInAdvance: days,
          SecondaryReminderDate: computed('dateOnly', 'subtraction', ReminderDate, days),
          SecondaryReminderEnabled: true,
          SecondaryReminderSent: false,
        }),
        then,
      ],
    }),
  ),
];

export const secondaryReminder = screen('secondaryReminder', () => ({
  top: appBar('Secondary Reminder', close, undefined, lightBar),
  body: [when(reminder.SentAt.isEmpty, info('This reminder has not been sent yet. A second one goes out only after the first.')), choice('FINISH', back)],
}));

export const reminderAudienceStep = screen('reminderAudienceStep', () => ({
  // Beneath lies the form that made the reminder.
  top: appBar('Add Reminder 3/3', ['close', open('reminders')], undefined, lightBar),
  body: [
    captioned('Reminder Audience', audience.Name),
    when(reminder.SentAt.isEmpty, goesOut, choice('SEND', send)),
    when(reminder.SentAt.hasValue, info('This reminder has been sent.')),
  ],
}));
