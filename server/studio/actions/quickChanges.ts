import { action } from '../action.ts';
import type { Desk } from '../desk.ts';
import { findQuickChanges, noQuickChange, sideIn } from '../quickChanges.ts';
import { staff } from '../rules/who.ts';

const showOf = (desk: Desk, event: number) => ({
  entries: desk.of('ShowOrderEntries', 'Event', event, 'OrderNumber'),
  participants: desk.of('DanceRosterParticipants', 'Event', event),
});

/** What people have written about a quick change stays, whatever a search finds. */
export const identifyQuickChanges = action('identifyQuickChanges', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  const { entries, participants } = showOf(desk, event);
  const { quantities, changes } = findQuickChanges(entries, participants, (student, dance) =>
    sideIn(desk.of('LineUpEntries', 'Dance', dance), desk.read('Students', student).Name),
  );
  for (const [n, { id }] of entries.entries()) desk.change('ShowOrderEntries', id, { QuickChangesQty: quantities[n] });
  for (const [n, { id }] of participants.entries()) desk.change('DanceRosterParticipants', id, changes[n]!);
  desk.change('Events', event, {
    QuickChangeSearchFlag: true,
    QuickChangeSearchRunning: true,
    QuickChangeStarted: true,
    QuickChangeResultsReady: true,
    QuickChangeStatus: 'SEARCHING',
    QuickChangesDone: true,
    QuickChangesSkipped: false,
    SetupPhaseNumber: 2,
    SetupPhase: 'Add Details',
  });
  desk.change('Users', desk.named('Users', inputs.user).id, { FlowStep: 3 });
});

/** Takes back what a search has found. */
export const skipQuickChanges = action('skipQuickChanges', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  const { entries, participants } = showOf(desk, event);
  for (const { id } of entries) desk.change('ShowOrderEntries', id, { QuickChangesQty: null });
  for (const { id } of participants) desk.change('DanceRosterParticipants', id, noQuickChange);
  desk.change('Events', event, { QuickChangeResultsReady: false });
});
