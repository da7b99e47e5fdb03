import { back, run, update } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { eventName, startJob } from '../../builders/jobs.ts';
import { button, outlined, plain } from '../../builders/library.ts';
import { warning } from '../../builders/notes.ts';
import { headline, label } from '../../builders/objects.ts';
import { finishCard, stage } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';
import { atStep, goToStep } from '../../builders/steps.ts';

const event = given('Events');

/** The step counts as done once the server has done its part: after a failure it is still open. */
export const finishAddingClasses = question(
  'finishAddingClasses',
  atStep(
    1,
    headline('Finish Adding Classes?'),
    label(["Please confirm that you've added all participating Classes to the event ", ...eventName, '.']),
    label('We can also add all Students from these Classes to the Event.'),
    warning("Finish and Add: existing performers' list will be replaced with the new one."),
    button(
      'Finish and Add',
      startJob(
        'Adding Students from Classes to the Event ',
        ids => run('addClassStudents', ids),
        update(event, { ClassesStepDone: true, ClassesFinishedWithoutStudents: false }),
        goToStep(2),
      ),
    ),
    outlined('Just Finish', [update(event, { ClassesStepDone: true, ClassesFinishedWithoutStudents: true }), goToStep(3)]),
    plain('Back', back),
  ),
  atStep(
    2,
    headline('Setup Complete'),
    label('We\'re adding Students to the Event, this may take some time. Please check the result in "Performers" section.'),
    button('Ok', back),
  ),
  atStep(3, headline('Setup Complete'), label('Please don\'t forget to add Students to the Event in\u00a0 "Performers" section.'), button('Ok', back)),
);

export const finishAddingStudents = question(
  'finishAddingStudents',
  atStep(
    1,
    headline('Finish Adding Students?'),
    label(["Please confirm that you've added all performing Students to the event ", ...eventName, '.']),
    button(
      'Finish',
      startJob('Add Performer Records to the Event ', ids => run('addPerformerRecords', ids), update(event, { PerformersStepDone: true }), goToStep(2)),
    ),
    outlined('Back', back),
  ),
  atStep(2, headline('Adding Students'), label('Records for performing Students are being created.'), button('Ok', back)),
);

export const finishCards = [
  question(
    'eventDancesConfirmation',
    finishCard(
      'Finish Adding Dances?',
      ["Please confirm that you've added all participating Dances to the event ", ...eventName, '.'],
      ['Finish', update(event, { DancesStepDone: true })],
    ),
  ),
  question(
    'eventDanceRosterFinish',
    finishCard(
      'Finish Creating Dance Roster?',
      ['Please confirm that you have finished adding participating Performers to the event ', ...eventName, '.'],
      ['Finish', update(event, { DanceRosterStepDone: true })],
    ),
  ),
  question(
    'eventFinishInitialSetup',
    finishCard(
      'Finish Initial Setup?',
      ['Please confirm that initial setup of the event ', ...eventName, ' is completed.'],
      ['Continue', update(event, stage(2))],
    ),
  ),
  question(
    'eventFinishDetailsSetup',
    finishCard(
      'Finish Adding Details?',
      ["Please confirm that you've added all required details to the event ", ...eventName, '.'],
      ['Finish', update(event, stage(3))],
    ),
  ),
];
