import { open } from '../../builders/actions.ts';
import { arrowBack } from '../../builders/bars.ts';
import { panel } from '../../builders/hub.ts';
import { captioned, detail } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import { appBarFor } from '../../builders/roleBar.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { eventHead } from '../../builders/subjects.ts';
import { untilItsEnd } from './event-parts.ts';

const event = given('Events');

/** The event for everybody in the studio, and for those who work on it in the dark. */
export default screen('eventFinal', () => ({
  top: appBarFor('staff', 'Event', arrowBack, 'settings', open('eventSetupHub')),
  body: [
    eventHead(event, untilItsEnd),
    panel(
      'On the night',
      ['Check-in', 'how-to-reg', 'checkInOut', { role: 'crew' }],
      ['Show order', 'format-list-numbered', 'showOrderWithPerformers'],
      ['Quickchanges', 'directions-run', 'eventQuickChanges', { role: 'crew' }],
      ['Props', 'beach-access', 'showOrderProps'],
      ['Notes', 'edit-note', 'eventDanceNotesList', { role: 'crew' }],
    ),
    detail('Call time', [event.CallTime]),
    when(event.VenueName.hasValue, captioned('Venue', [event.VenueName, '\n', event.VenueAddress])),
    detail('Announcements', [event.Announcements]),
    detail('Pre-show notes', [event.PreShowNotes]),
    panel(
      'The show',
      ['Dances', 'stars', 'eventDances'],
      ['Classes', 'class', 'eventClasses'],
      ['Music', 'queue-music', 'eventMusic'],
      ['Dates', 'event', 'eventImportantDates2'],
    ),
    panel('To read', ['Script', 'menu-book', 'script'], ['Information', 'folder', 'additionalInformation'], ['Staff', 'badge', 'eventStaffAssistantsView']),
  ],
}));
