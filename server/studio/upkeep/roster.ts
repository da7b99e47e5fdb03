import { idsOf, join } from '../joinRoster.ts';
import { writePerformers } from '../writePerformers.ts';
import type { Hook } from './hooks.ts';

/** The app says that the performers are settled a moment after their records were made, or much later on a bad line. Others may have chosen on until then. */
export const settlePerformers: Hook<'Events'> = (id, records, former) => {
  if ('PerformersStepDone' in former && records.read('Events', id).PerformersStepDone) writePerformers(records, id);
};

/** Once its dances are settled, a show knows who dances each of them. Where a dance has its roster, it stays as people made it. */
export const fillRoster: Hook<'Events'> = (id, records, former) => {
  if (!('DancesStepDone' in former) || !records.read('Events', id).DancesStepDone) return;
  const danced = new Set(records.of('DanceRosterParticipants', 'Event', id).map(({ Dance }) => Dance));
  const students = idsOf(records.of('Students', 'Events', id));
  for (const dance of records.linked('Events', 'Dances', id)) if (!danced.has(dance)) join(records, id, dance, students);
};
