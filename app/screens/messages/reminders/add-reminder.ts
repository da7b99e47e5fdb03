import { open } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { createForm, type FormOptions } from '../../../builders/form.ts';
import { icon } from '../../../builders/library.ts';
import { list, searchBox } from '../../../builders/lists.ts';
import { captioned } from '../../../builders/notes.ts';
import { heading, label, when } from '../../../builders/objects.ts';
import type { Pieces } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { all, given, ownStudio, typed, user } from '../../../builders/sources.ts';
import { lined } from '../lined.ts';

export const reminderAddStep1 = screen('reminderAddStep1', () => ({
  top: appBar('Add Reminder 1/3', close, undefined, lightBar),
  body: [
    heading('Reminder Audience'),
    list('ReminderAudiences', {
      by: audience => audience.Name,
      tap: open('reminderAddStep2'),
      each: audience => lined(label(audience.Name, {}, { flex: 1 }), icon('chevron-right')),
    }),
  ],
}));

const audience = given('ReminderAudiences');
/** A large studio has more than a list to choose from can hold. */
const classes = all('Classes')
  .where(c => [ownStudio(c), c.NameOfClassGroup.contains(typed('search'))])
  .by(c => c.NameOfClassGroup)
  .first(50);
const events = all('Events')
  .where(event => [ownStudio(event)])
  .by(event => event.StartDateTime, 'desc');

type Field = FormOptions<'Reminders'>['fields'][number];
const formFor = (tag: string, day: string, about: readonly Field[], above: Pieces = []) =>
  when(
    audience.Tag.is(tag),
    above,
    createForm('Reminders', {
      called: tag.toLowerCase(),
      fields: [
        ...about,
        ['Title', { required: true }],
        ['Details', { required: true, multiline: true }],
        ['ReminderDate', { label: day, required: true, placeholder: 'Select reminder date...' }],
      ],
      hidden: { Studio: user.Studio },
      submit: ['NEXT', open('reminderAudienceStep')],
    }),
  );

export const reminderAddStep2 = screen('reminderAddStep2', () => ({
  top: appBar('Add Reminder 2/3', close, undefined, lightBar),
  body: [
    captioned('Reminder Audience', audience.Name),
    formFor(
      'CLASS',
      'Date of the Class',
      [['Class', { required: true, from: classes, shown: 'NameOfClassGroup', placeholder: 'Select class...' }]],
      searchBox('Find the class'),
    ),
    formFor('EVENT', 'Date of the Show', [['Event', { required: true, from: events, shown: 'NameOfEvent', placeholder: 'Select event...' }]]),
    formFor('ALLUSERS', 'Date of the Occasion', []),
  ],
}));
