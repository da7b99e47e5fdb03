import { back, run, update } from '../../builders/actions.ts';
import { eventName, startJob } from '../../builders/jobs.ts';
import { button, outlined, plain } from '../../builders/library.ts';
import { warning } from '../../builders/notes.ts';
import { headline, label, when } from '../../builders/objects.ts';
import { finishCard, hasChanged, not, past, setupCard, stage } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';
import { atStep, goToStep } from '../../builders/steps.ts';

const event = given('Events');
const { ClassesStepDone, PerformersStepDone, DancesStepDone, DanceRosterStepDone } = event;

// A step counts as done once the server has done its part: after a failure it is still open, and the card still asks. The user's flow
// goes on just before that, so where the step is done and the flow still at 1, somebody else has finished it.
export const finishAddingClasses = setupCard(
  'finishAddingClasses',
  [],
  when(
    ClassesStepDone.isFalse,
    headline('Finish Adding Classes?'),
    label(["Please confirm that you've added all participating Classes to the event ", ...eventName, '.']),
    label('We can also add all Students from these Classes to the Event.'),
    warning("Finish and Add: existing performers' list will be replaced with the new one."),
    button(
      'Finish and Add',
      startJob(
        'Adding Students from Classes to the Event ',
        ids => run('addClassStudents', ids),
        goToStep(2),
        update(event, { ClassesStepDone: true, ClassesFinishedWithoutStudents: false }),
      ),
    ),
    outlined('Just Finish', [goToStep(3), update(event, { ClassesStepDone: true, ClassesFinishedWithoutStudents: true })]),
    plain('Back', back),
  ),
  when(
    ClassesStepDone.isTrue,
    atStep(1, hasChanged),
    atStep(
      2,
      headline('Setup Complete'),
      label('We\'re adding Students to the Event, this may take some time. Please check the result in "Performers" section.'),
      button('Ok', back),
    ),
    atStep(3, headline('Setup Complete'), label('Please don\'t forget to add Students to the Event in\u00a0 "Performers" section.'), button('Ok', back)),
  ),
);

export const finishAddingStudents = setupCard(
  'finishAddingStudents',
  [ClassesStepDone],
  when(
    PerformersStepDone.isFalse,
    headline('Finish Adding Students?'),
    label(["Please confirm that you've added all performing Students to the event ", ...eventName, '.']),
    button(
      'Finish',
      startJob('Add Performer Records to the Event ', ids => run('addPerformerRecords', ids), goToStep(2), update(event, { PerformersStepDone: true })),
    ),
    outlined('Back', back),
  ),
  when(
    PerformersStepDone.isTrue,
    atStep(1, hasChanged),
    atStep(2, headline('Adding Students'), label('Records for performing Students are being created.'), button('Ok', back)),
  ),
);

export const finishCards = [
  setupCard(
    'eventDancesConfirmation',
    [PerformersStepDone, not(DancesStepDone)],
    finishCard(
      'Finish Adding Dances?',
      ["Please confirm that you've added all participating Dances to the event ", ...eventName, '.'],
      ['Finish', update(event, { DancesStepDone: true })],
    ),
  ),
  setupCard(
    'eventDanceRosterFinish',
    [DancesStepDone, not(DanceRosterStepDone)],
    finishCard(
      'Finish Creating Dance Roster?',
      ['Please confirm that you have finished adding participating Performers to the event ', ...eventName, '.'],
      ['Finish', update(event, { DanceRosterStepDone: true })],
    ),
  ),
  setupCard(
    'eventFinishInitialSetup',
    [DanceRosterStepDone, not(past(1))],
    finishCard(
      'Finish Initial Setup?',
      ['Please confirm that initial setup of the event ', ...eventName, ' is completed.'],
      ['Continue', update(event, stage(2))],
    ),
  ),
  setupCard(
    'eventFinishDetailsSetup',
    [past(1), not(past(2))],
    finishCard(
      'Finish Adding Details?',
      ["Please confirm that you've added all required details to the event ", ...eventName, '.'],
      ['Finish', update(event, stage(3))],
    ),
  ),
];
