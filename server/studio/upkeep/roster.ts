import { idsOf, join } from '../joinRoster.ts';
import type { Hook } from './hooks.ts';

/** Once its dances are settled, a show knows who dances each of them. Where a dance has its roster, it stays as people made it. */
export const fillRoster: Hook<'Events'> = (id, records, former) => {
  if (!('DancesStepDone' in former) || !records.read('Events', id).DancesStepDone) return;
  const danced = new Set(records.of('DanceRosterParticipants', 'Event', id).map(({ Dance }) => Dance));
  const students = idsOf(records.of('Students', 'Events', id));
  for (const dance of records.linked('Events', 'Dances', id)) if (!danced.has(dance)) join(records, id, dance, students);
};
