import { update, type Values } from '../../builders/actions.ts';
import { when } from '../../builders/objects.ts';
import { modifyCard, quickChangesOpen, type State, setupCard, showOrderOpen, stage } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const event = given('Events');

/** A step takes those after it along: they build on what it settles. */
const rosterOpen = { ...showOrderOpen, DanceRosterStepDone: false, SetUpFlagB: false, SetUpFlagG: false };
const dancesOpen = { ...rosterOpen, DancesStepDone: false, SetUpFlagF: false };
const performersOpen = {
  ...quickChangesOpen,
  ShowOrderStepDone: false,
  DanceRosterStepDone: false,
  DancesStepDone: false,
  PerformersStepDone: false,
  SetUpFlagA: false,
  SetUpFlagC: false,
  SetUpFlagF: false,
};
const classesOpen = { ...performersOpen, ClassesStepDone: false, ClassesFinishedWithoutStudents: false };

const backstageOpen = { BackstageStepDone: false };
const startedAnew = { ...backstageOpen, SetupCounter: '0' };

const modify = (key: ScreenKey, step: State, title: string, toCheck: string, opened: Values<'Events'>, backstage: Values<'Events'>) =>
  setupCard(
    key,
    [step],
    modifyCard(title, `Please note that you will have to check ${toCheck} after modification is finished.`, [
      'Modify',
      update(event, { ...stage(1), ...opened }),
      when(event.RequiresBackstageAssignments.isTrue, update(event, backstage)),
    ]),
  );

export const modifyCards = [
  modify('eventClassesModify', event.ClassesStepDone, 'Modify Classes?', 'ALL other event parameters', classesOpen, startedAnew),
  modify('eventPerformersModify', event.PerformersStepDone, 'Modify Students - Performers?', 'ALL other event parameters', performersOpen, startedAnew),
  modify('eventDancesModify', event.DancesStepDone, 'Modify Dances?', 'other following parameters', dancesOpen, startedAnew),
  modify('eventDanceRosterModify', event.DanceRosterStepDone, 'Modify Dance Roster?', 'other settings of the Event', rosterOpen, backstageOpen),
];
