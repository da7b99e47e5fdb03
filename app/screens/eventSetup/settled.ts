import { info } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

/** Once the step is done, each performer has a record for the evening. Whoever still has the page open would tick without changing those. */
export const performersSettled = when(
  given('Events').PerformersStepDone.isTrue,
  info('The performers are settled. To change them, modify that step in the event set-up.'),
);
