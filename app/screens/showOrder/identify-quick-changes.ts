import { back, run } from '../../builders/actions.ts';
import { createJob } from '../../builders/jobs.ts';
import { button, outlined } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { centred, headline } from '../../builders/objects.ts';
import { setupCard } from '../../builders/setupCards.ts';
import { created, given, user } from '../../builders/sources.ts';
import { atStep } from '../../builders/steps.ts';

const event = given('Events');

/** Whatever the search changes, the server writes: after a failure nothing has changed. */
const start = [
  createJob(['Quick Changes for\u00a0', event.NameOfEvent, '\u00a0']),
  run('identifyQuickChanges', { user: user.ID, job: created('Jobs').ID, event: event.ID }),
];

export default setupCard(
  'identifyQuickChanges',
  [event.ShowOrderStepDone],
  headline('Identify Quick Changes'),
  atStep(1, centred('Press the button below to start calculation'), button('Start', start), outlined('Back', back)),
  atStep(
    2,
    // Asked for again and again, this brings the next step.
    list('Users', {
      where: one => [one.is(user)],
      polled: true,
      each: () => centred('Running the scenario. Usually it takes about a minute to complete. You can go back and check the result later.'),
    }),
    outlined('Back', back),
  ),
  atStep(3, centred('Execution complete - press OK to see the results.'), button('Ok', back)),
);
