import { type Actions, open, update } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { panel, type Way } from '../../builders/hub.ts';
import { centred, column } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { eventHead } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { toEvents } from './event-parts.ts';
import { setupSteps } from './setup-steps.ts';

const event = given('Events');
/** Two of the documents are followed on the event, for everybody. */
const onEvent = (key: ScreenKey) => [update(event, { PDFFlowStep: 1 }), open(key, 'MODAL')];
/** The page has other ways of these names, to the things themselves. */
const pdf = (text: string, to: Actions): Way => [text, 'picture-as-pdf', to, { label: `${text} PDF` }];

export default screen('eventSetupHub', () => ({
  // Beneath may lie the form that created the event, or one that led here.
  top: appBar('Event Set-up', ['arrow-back', toEvents]),
  follows: event,
  body: [
    eventHead(event, centred(event.SetupPhase, { fontWeight: '600' })),
    column({ gap: 4 }, setupSteps()),
    panel(
      'The event',
      ['Edit', 'edit', 'editEvent'],
      ['Location', 'location-city', 'editEventLocation'],
      ['Dates', 'event', 'eventImportantDates'],
      ['Video', 'videocam', 'eventVideoLink'],
      ['As others see it', 'visibility', 'eventFinal'],
    ),
    panel(
      'For the evening',
      ['Quickchanges', 'directions-run', 'eventQuickChanges'],
      ['T-shirts', 'checkroom', 'tShirtsByEvent'],
      ['Announcements', 'campaign', 'eventAnnouncementsNotes'],
      ['Documents', 'folder', 'eventDocuments'],
      ['Staff', 'badge', 'eventStaffAssistantsMenu'],
    ),
    panel(
      'PDFs',
      pdf('Master Tech', onEvent('masterTechPdf')),
      pdf('Event Program', openAt(1, 'programPdf', 'MODAL')),
      pdf('Check-In List', openAt(1, 'checkInListPdf', 'MODAL')),
      pdf('T-Shirts', openAt(1, 'tShirtSizesPdf', 'MODAL')),
      pdf('Props', onEvent('eventPropsPdf')),
    ),
    panel('Checks', ['Integrity', 'fact-check', openAt(1, 'integrityCheck', 'MODAL')], ['Jobs', 'pending-actions', 'jobsConsole']),
  ],
}));
