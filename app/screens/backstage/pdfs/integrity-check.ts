import { back, run } from '../../../builders/actions.ts';
import { question } from '../../../builders/cards.ts';
import { createJob, eventName } from '../../../builders/jobs.ts';
import { button, outlined } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { headline, label } from '../../../builders/objects.ts';
import { created, given, user } from '../../../builders/sources.ts';
import { atStep } from '../../../builders/steps.ts';

const check = [
  createJob(['Check if there are Participant records which are not in ', ...eventName, "'s Dances"]),
  run('integrityCheck', { event: given('Events').ID, user: user.ID, job: created('Jobs').ID }),
];

export default question(
  'integrityCheck',
  headline('Integrity Check'),
  atStep(1, label('Check if there are any Participant records in Dance Roster, which do not belong to any Dance in the Event.'), button('Start', check)),
  atStep(2, list('Users', { where: one => [one.is(user)], polled: true, each: () => label('Proceeding with check, please wait...') })),
  atStep(3, label(['Check completed with the following results:\u00a0', user.AuxFlowResultText, '.']), button('Ok', back)),
  outlined('Back', back),
);
