import { back, open, remove } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../../builders/form.ts';
import { danger } from '../../../builders/library.ts';
import { info } from '../../../builders/notes.ts';
import { when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';

const item = given('CalendarItems');

const options = (text: string, title: object, required: boolean): FormOptions<'CalendarItems'> => ({
  fields: [
    ['NameTitle', { ...title, required }],
    'Misc',
    // Without it an item would show nowhere.
    ['StartDateTime', { required: true, placeholder: 'Select start date & time...' }],
    ['EndDateTime', { required, placeholder: 'Select end date & time...', after: ['StartDateTime', 'It has to end after it starts.'] }],
    'Picture',
    'Attachments',
    'Link',
  ],
  hidden: { Studio: user.Studio },
  submit: [text, back],
  submitLook: { backgroundColor: '@text' },
});

export const addCalendarItem = screen('addCalendarItem', () => ({
  top: appBar('Add Calendar Item', arrowBack),
  body: createForm('CalendarItems', options('CREATE CALENDAR ITEM', { label: 'Title', placeholder: 'Enter name...' }, true)),
}));

const ofEvent =
  'This Calendar Item is based on an Event. Any changes to the actual Event need to be done\u00a0 through the Events page.\u00a0\u00a0\n\nAccess Events through the Admin page.';

export const editCalendarItem = screen('editCalendarItem', () => ({
  top: appBar('Edit Calendar Item', arrowBack),
  body: [
    when(item.CreatedFromEvent.isTrue, info(ofEvent)),
    editForm(item, options('UPDATE CALENDAR ITEM', {}, false)),
    when(item.CreatedFromEvent.isFalse, danger('Delete Calendar Item', [remove(item), open('calendar')], { type: 'outlined' })),
  ],
}));
