import { back, update } from '../../builders/actions.ts';
import { eventName } from '../../builders/jobs.ts';
import { button, outlined } from '../../builders/library.ts';
import { headline, label, when } from '../../builders/objects.ts';
import { modifyCard, not, past, setupCard, stage } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';

const event = given('Events');
const performers = event.EventPerformers;
const assigned = performers.where(performer => [performer.LocationAssigned.isTrue]).count;
const missing = performers.where(performer => [performer.LocationAssigned.isFalse]).count;
const share = [assigned.grouped, '\u00a0/\u00a0', performers.count.grouped, '\u00a0Performers have been assigned to Backstage Locations. '];

export const finishAssignments = setupCard(
  'finishAssignments',
  [past(1), not(event.BackstageStepDone)],
  headline('Finish Assignments?'),
  when(missing.over(0), label(['Only\u00a0', ...share, 'Please complete and assign remaining Performers.'])),
  when(missing.is(0), label(['All\u00a0', ...share, 'You can finish this part now.']), button('Finish', [update(event, { BackstageStepDone: true }), back])),
  outlined('Back', back),
);

/** Everybody keeps their room. */
export const modifyAssignments = setupCard(
  'eventBackstageModifyAssignment',
  [past(1), event.BackstageStepDone],
  modifyCard(
    'Modify Assignments',
    ['Would you like to modify the Backstage Locations assignments for the Performers in ', ...eventName, '?'],
    ['Modify', update(event, { ...stage(2), BackstageStepDone: false })],
  ),
);
