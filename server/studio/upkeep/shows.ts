import type { StudioRecords } from '../records.ts';
import type { Hook } from './hooks.ts';

/** Whether a show hasn't ended yet. What is deleted in the studio takes nothing away from past shows. */
export function isAhead(event: number | null, records: StudioRecords) {
  if (!event) return false;
  const { EndDateTime } = records.read('Events', event);
  return !EndDateTime || Date.parse(EndDateTime) > Date.now();
}

/** Whoever works on no show any more leaves the crew, and may check nobody in. */
export const leaveCrew: Hook<'EventStaff'> = (_, records, { User }) => {
  if (User && records.linked('Users', 'EventStaffAssignments', User).length === 1) records.change('Users', User, { IsEventStaff: null });
};

/** The calendar follows the name and the times of a show. */
export const writeCalendar: Hook<'Events'> = (id, records, former) => {
  if (!('NameOfEvent' in former || 'StartDateTime' in former || 'EndDateTime' in former)) return;
  const { CalendarItem, NameOfEvent: NameTitle, StartDateTime, EndDateTime } = records.read('Events', id);
  if (CalendarItem) records.change('CalendarItems', CalendarItem, { NameTitle, StartDateTime, EndDateTime });
};

/** Where performers lose their room, somebody has to give them another one. */
export const reopenBackstage: Hook<'BackstageLocations'> = (id, records) => {
  for (const event of new Set(records.of('EventPerformers', 'AssignedLocation', id).map(performer => performer.Event))) {
    if (!isAhead(event, records)) continue;
    const { RequiresBackstageAssignments, BackstageStepDone } = records.read('Events', event);
    if (RequiresBackstageAssignments && BackstageStepDone)
      records.change('Events', event, { BackstageStepDone: false, SetupPhaseNumber: 2, SetupPhase: 'Add Details' });
  }
};
