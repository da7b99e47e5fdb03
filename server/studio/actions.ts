import type { CustomActions } from '../customActions.ts';
import { addClassStudents, addStudentsOfClass } from './actions/addClassStudents.ts';
import { addPerformerRecords } from './actions/addPerformerRecords.ts';
import { assignClass } from './actions/assignClass.ts';
import { checkInListPdf } from './actions/checkInListPdf.ts';
import { linkClassStudents, unlinkClassStudents } from './actions/classStudents.ts';
import { addClassToRoster, prepareRoster } from './actions/danceRoster.ts';
import { deleteEvent } from './actions/deleteEvent.ts';
import { deleteVenue } from './actions/deleteVenue.ts';
import { markAttendance } from './actions/markAttendance.ts';
import { masterTechPdf } from './actions/masterTechPdf.ts';
import { phoneDigits } from './actions/phoneDigits.ts';
import { programPdf } from './actions/programPdf.ts';
import { propsPdf } from './actions/propsPdf.ts';
import { identifyQuickChanges, skipQuickChanges } from './actions/quickChanges.ts';
import { integrityCheck, removeDuplicates } from './actions/rosterChecks.ts';
import { sendReminder } from './actions/sendReminder.ts';
import { tShirtSizesPdf } from './actions/tShirtSizesPdf.ts';

/**
 * What the server does when a screen runs a custom action. To add one:
 *
 * 1. Give it ids in `app/registry/custom-actions.ts`: its own, those of its inputs, and the types of its outputs.
 * 2. Write it in a file of `actions/`, with who may run it (`rules/who.ts`), and name it below:
 *
 *        export const removeDuplicates = action('removeDuplicates', staff, ({ event }, desk) => {
 *          const { id } = desk.named('Events', event);
 *          …
 *        });
 *
 * Inputs are texts. `desk.named` turns one into its record, and refuses what the user doesn't reach. From there on no rule asks again:
 * `desk` reads, adds, changes and removes records, keeps files and sends pushes.
 *
 * It all happens in one transaction, before the answer. To give up, throw a `Refusal` with a sentence for the user: then nothing was
 * written, except what `desk.ifItFails` says. An input named `job` is a record of Jobs: how it ended is written there by itself.
 *
 * What takes long is a `longAction`: others are answered while it works.
 */
export const actions: CustomActions = Object.fromEntries([
  linkClassStudents,
  unlinkClassStudents,
  phoneDigits,
  addClassStudents,
  addStudentsOfClass,
  addPerformerRecords,
  prepareRoster,
  addClassToRoster,
  identifyQuickChanges,
  skipQuickChanges,
  masterTechPdf,
  programPdf,
  checkInListPdf,
  tShirtSizesPdf,
  propsPdf,
  assignClass,
  removeDuplicates,
  integrityCheck,
  deleteVenue,
  deleteEvent,
  markAttendance,
  sendReminder,
]);
