import type { Screen } from '../../builders/screen.ts';
import addEntry from './add-entry.ts';
import { danceNotes, eventDanceNotesList } from './dance-notes.ts';
import { entryDetails, entryDetails2 } from './entry-details.ts';
import { entryForms } from './entry-forms.ts';
import { eventItems } from './event-items.ts';
import eventPropDetail from './event-prop-detail.ts';
import eventPropInfo from './event-prop-info.ts';
import identifyQuickChanges from './identify-quick-changes.ts';
import { participantDetails } from './quick-change-participant.ts';
import { entryQuickChanges, eventQuickChanges } from './quick-changes.ts';
import runningOrder from './running-order.ts';
import showOrderProps from './show-order-props.ts';
import { cards } from './step-cards.ts';
import { showOrderWithPerformers, showOrderWithPerformers2 } from './with-performers.ts';

export default [
  // The order is made
  runningOrder,
  addEntry,
  entryDetails,
  entryDetails2,
  ...entryForms,
  ...cards,
  showOrderWithPerformers,
  showOrderWithPerformers2,
  // What the dances need
  showOrderProps,
  ...eventItems,
  eventPropInfo,
  eventPropDetail,
  danceNotes,
  eventDanceNotesList,
  // Quick changes
  identifyQuickChanges,
  eventQuickChanges,
  entryQuickChanges,
  ...participantDetails,
] satisfies readonly Screen[];
