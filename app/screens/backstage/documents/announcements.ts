import { back, open } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { eventList } from '../../../builders/eventLists.ts';
import { editForm } from '../../../builders/form.ts';
import { caption, column, label, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type Words } from '../../../builders/sources.ts';

const event = given('Events');
const part = (name: string, text: Words, none: string) => column({ gap: 4 }, caption(name), when(text.hasValue, label(text)), when(text.isEmpty, label(none)));

export const announcements = [
  eventList('eventAnnouncementsNotes', {
    title: 'Announcements & Notes',
    right: ['edit', open('eventAnnouncementsNotesEdit', 'FLOAT_UP')],
    body: () => [part('Pre-show Notes', event.PreShowNotes, 'No notes added'), part('Announcements', event.Announcements, 'No announcements added')],
  }),
  screen('eventAnnouncementsNotesEdit', () => ({
    top: appBar('Edit Announcements & Notes', close, undefined, lightBar),
    body: editForm(event, {
      fields: [
        ['PreShowNotes', { label: 'Pre-Show Notes (optional)', multiline: true }],
        ['Announcements', { label: 'Announcements (optional)', multiline: true }],
      ],
      submit: ['SAVE CHANGES', back],
    }),
  })),
];
