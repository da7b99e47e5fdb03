import { action } from '../action.ts';
import { noQuickChange, searched } from '../findQuickChanges.ts';
import { staff } from '../rules/who.ts';
import { writeQuickChanges } from '../writeQuickChanges.ts';

export const identifyQuickChanges = action('identifyQuickChanges', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  writeQuickChanges(desk, event);
  desk.change('Events', event, {
    ...searched,
    QuickChangesDone: true,
    QuickChangesSkipped: false,
    SetupPhaseNumber: 2,
    SetupPhase: 'Add Details',
  });
  desk.change('Users', desk.user.id, { FlowStep: 3 });
});

/** Takes back what a search has found. */
export const skipQuickChanges = action('skipQuickChanges', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  for (const { id } of desk.of('ShowOrderEntries', 'Event', event)) desk.change('ShowOrderEntries', id, { QuickChangesQty: null });
  for (const { id } of desk.of('DanceRosterParticipants', 'Event', event)) desk.change('DanceRosterParticipants', id, noQuickChange);
  desk.change('Events', event, { QuickChangeResultsReady: false });
});
