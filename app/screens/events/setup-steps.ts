import { open, run } from '../../builders/actions.ts';
import { when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { past } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';
import { drawStep, otherWay, type Step } from './setup-step.ts';

const event = given('Events');
const { ClassesStepDone, PerformersStepDone, DancesStepDone, DanceRosterStepDone } = event;
const { ShowOrderStepDone, QuickChangesSkipped, BackstageStepDone, ScriptStepDone } = event;

const byClass = otherWay('By class', open('eventClassesSelect'));
const prepare = otherWay('Prepare', run('prepareRoster', { event: event.ID }), open('eventDanceRosterReset', 'MODAL'));
const results = when(event.QuickChangeResultsReady.isTrue, otherWay('Results', open('eventQuickChanges')));
const skip = otherWay('Skip', open('eventQuickChangeSkip', 'MODAL'));
const showOrder = ['Show order', ShowOrderStepDone] as const;
const search = 'identifyQuickChanges';
const needsRooms = event.RequiresBackstageAssignments.isTrue;

/** Who and what takes part. Each step waits for the one above it. */
const initial: readonly Step[] = [
  ['Classes', ClassesStepDone, 'eventClassesSelect', 'finishAddingClasses', 'eventClassesModify', { read: 'eventClasses' }],
  ['Performers', PerformersStepDone, 'eventAllStudents', 'finishAddingStudents', 'eventPerformersModify', { also: byClass, read: 'eventPerformersBackstage' }],
  ['Dances', DancesStepDone, 'eventDancesSelect', 'eventDancesConfirmation', 'eventDancesModify', { read: 'eventDances' }],
  ['Dance roster', DanceRosterStepDone, 'participantsFullList', 'eventDanceRosterFinish', 'eventDanceRosterModify', { also: prepare }],
  ['Initial Setup', past(1), undefined, 'eventFinishInitialSetup'],
];
/** How the evening goes. What has an end waits until all of the above is settled. */
const details: readonly Step[] = [
  ['Costumes', undefined, 'eventCostumes'],
  ['Music', undefined, 'eventDancesMusic'],
  ['Props', undefined, 'eventPropsList'],
  ['Show order', ShowOrderStepDone, 'showOrderAfterRemoval', 'eventShowOrderConfirm', 'eventShowOrderConfirm'],
  // Skipped or finished, both close it by this flag.
  ['Quick changes', QuickChangesSkipped, search, 'eventQuickChangeFinish', search, { also: [results, skip], after: showOrder, read: 'eventQuickChanges' }],
  ['Backstage', BackstageStepDone, 'eventBackstageLocations', 'finishAssignments', 'eventBackstageModifyAssignment', { when: needsRooms }],
  ['Script', undefined, 'eventScriptsList', undefined, undefined, { tick: ScriptStepDone }],
  ['Details', past(2), undefined, 'eventFinishDetailsSetup'],
];

export const setupSteps = (): Pieces => [
  initial.map((step, i) => drawStep(step, initial.slice(Math.max(0, i - 1), i))),
  details.map(step => drawStep(step, initial.slice(-1))),
];
