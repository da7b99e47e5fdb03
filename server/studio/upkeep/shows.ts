import { unassigned } from '../deletions.ts';
import type { StudioRecords } from '../studioRecords.ts';
import type { Hook } from './hooks.ts';

/** Whether a show hasn't ended yet. What is deleted in the studio takes nothing away from past shows. */
export function isAhead(event: number | null, records: StudioRecords) {
  if (!event) return false;
  const { EndDateTime } = records.read('Events', event);
  return !EndDateTime || Date.parse(EndDateTime) > Date.now();
}

/** Whoever works on a show is one of the crew, also when the reply to whoever put them there was lost. */
export const joinCrew: Hook<'EventStaff'> = (_, records, { User }) => {
  if (User) records.change('Users', User, { IsEventStaff: true });
};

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

/** Each of these steps of a set-up builds on the one before it. */
const steps = ['ClassesStepDone', 'PerformersStepDone', 'DancesStepDone', 'DanceRosterStepDone', 'ShowOrderStepDone', 'QuickChangesSkipped'] as const;

/**
 * Of two people at one set-up one may finish a step, perhaps without a connection, while the other opens an earlier one again. Then it stays
 * open, too, and so does the stage of which they are part.
 */
export const keepOpen: Hook<'Events'> = (id, records, former) => {
  const hasBegunDetails = former.SetupPhaseNumber === 1;
  if (!hasBegunDetails && !steps.some(step => step in former)) return;
  const event = records.read('Events', id);
  if (hasBegunDetails && !event.DanceRosterStepDone) records.change('Events', id, { SetupPhaseNumber: 1, SetupPhase: 'Initial Setup' });
  const early = steps.filter((step, i) => event[step] && !steps.slice(0, i).every(before => event[before]));
  const toDo = early.includes('QuickChangesSkipped') && { QuickChangeStatus: 'TODO' };
  if (early.length) records.change('Events', id, { ...Object.fromEntries(early.map(step => [step, false])), ...toDo });
};

/** Where performers lose their room, somebody has to give them another one. */
function reopenBackstage(event: number, records: StudioRecords) {
  const { RequiresBackstageAssignments, BackstageStepDone } = records.read('Events', event);
  if (RequiresBackstageAssignments && BackstageStepDone)
    records.change('Events', event, { BackstageStepDone: false, SetupPhaseNumber: 2, SetupPhase: 'Add Details' });
}

export const closeRoom: Hook<'BackstageLocations'> = (id, records) => {
  for (const event of new Set(records.of('EventPerformers', 'AssignedLocation', id).map(performer => performer.Event)))
    if (isAhead(event, records)) reopenBackstage(event, records);
};

/** A show that moves elsewhere leaves the rooms of its former venue. */
export const leaveRooms: Hook<'Events'> = (id, records, former) => {
  if (!former.Venue || !isAhead(id, records)) return;
  for (const performer of records.of('EventPerformers', 'Event', id))
    if (performer.AssignedLocation) records.change('EventPerformers', performer.id, unassigned);
  reopenBackstage(id, records);
};

/**
 * Without a connection a check-in or a check-out arrives late. Meanwhile others may have done the next one: whichever happened last is true.
 * Whoever takes one back means the one that they saw, and none that others did before or after it.
 * None happened later than now, whatever a phone's clock says: nothing could follow it until then.
 */
export const keepLatest: Hook<'EventPerformers'> = (id, records, former) => {
  if (!('CheckinTime' in former || 'CheckoutTime' in former)) return;
  const written = records.read('EventPerformers', id);
  const now = new Date().toISOString();
  /** The latest time that holds, and the one before it. */
  const latest = (time: 'CheckinTime' | 'CheckoutTime') => {
    const [last, before] = [written[time], written[`Former${time}`]];
    if (!(time in former)) return [last, before];
    const known = [last === null || last < now ? last : now, former[time], before].filter(at => at && at <= now);
    known.sort().reverse();
    const takenBack = last === null && known.find(at => at <= (written.TakenBack ?? now));
    const [holds = null, held = null] = known.filter(at => at !== takenBack);
    return [holds, held];
  };
  const [CheckinTime, FormerCheckinTime] = latest('CheckinTime');
  const [CheckoutTime, FormerCheckoutTime] = latest('CheckoutTime');
  const CheckedOut = CheckoutTime !== null && !(CheckinTime > CheckoutTime);
  const CheckedIn = Boolean((written.CheckedIn || former.CheckedIn) && (CheckinTime ?? CheckoutTime));
  records.change('EventPerformers', id, { CheckinTime, CheckoutTime, FormerCheckinTime, FormerCheckoutTime, CheckedIn, CheckedOut, TakenBack: null });
};
