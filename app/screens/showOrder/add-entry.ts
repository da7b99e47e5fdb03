import { back } from '../../builders/actions.ts';
import { appBar, close, lightBar } from '../../builders/bars.ts';
import { createForm, required } from '../../builders/form.ts';
import { caption, column, label } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { afterEnd } from './entry-forms.ts';

const [event, dance] = [given('Events'), given('Dances')];

/** The entry keeps the names that dance and event have now. */
export default screen('addEntry', () => ({
  top: appBar('Add Entry', close, undefined, lightBar),
  body: [
    column({}, caption('Dance'), label(dance.NameOfDance, { fontSize: 18, fontWeight: '500' })),
    createForm('ShowOrderEntries', {
      fields: [
        ['OrderNumber', required],
        'CallTime',
        'Notes',
        'Misc',
        afterEnd,
        ['IntermissionAfter', { label: 'Add Intermission after this Entry?' }],
        ['IntermissionNotes', { label: 'Leave some notes for the Intermission', placeholder: 'Enter intermission notes...', multiline: true }],
      ],
      hidden: { Studio: user.Studio, DanceName: [dance.NameOfDance], EventName: [event.NameOfEvent], Dance: dance, Event: event },
      submit: ['ADD DANCE TO SHOW ORDER', back],
    }),
  ],
}));
