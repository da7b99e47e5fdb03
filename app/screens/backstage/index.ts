import type { Screen } from '../../builders/screen.ts';
import { assignClass } from './assign-class.ts';
import assignPerformers from './assign-performers.ts';
import { checkInOut, eventCheckInList } from './check-in.ts';
import chooseLocation from './choose-location.ts';
import { assignmentsByClass, eventClassAssignments } from './class-assignments.ts';
import classLocationAssignments from './class-location-assignments.ts';
import { announcements } from './documents/announcements.ts';
import { documentForms } from './documents/document-forms.ts';
import { documentLists } from './documents/lists.ts';
import scriptEntryForm from './documents/script-entry-form.ts';
import eventBackstageLocations from './event-backstage-locations.ts';
import eventPerformerDetails from './event-performer-details.ts';
import eventPerformers from './event-performers.ts';
import { locationAssignments } from './location-assignments.ts';
import duplicateEntries from './pdfs/duplicate-entries.ts';
import integrityCheck from './pdfs/integrity-check.ts';
import { jobsConsole, removePerformers } from './pdfs/jobs-console.ts';
import { pdfPages } from './pdfs/pdf-pages.ts';
import { finishAssignments, modifyAssignments } from './step-cards.ts';

export default [
  // Who is where
  eventBackstageLocations,
  ...locationAssignments,
  assignPerformers,
  chooseLocation,
  classLocationAssignments,
  ...assignClass,
  eventPerformers,
  assignmentsByClass,
  eventClassAssignments,
  finishAssignments,
  modifyAssignments,
  // On show night
  checkInOut,
  eventCheckInList,
  eventPerformerDetails,
  // What there is to read
  ...documentLists,
  ...documentForms,
  scriptEntryForm,
  ...announcements,
  ...pdfPages,
  // Whether all is in order
  jobsConsole,
  removePerformers,
  duplicateEntries,
  integrityCheck,
] satisfies readonly Screen[];
