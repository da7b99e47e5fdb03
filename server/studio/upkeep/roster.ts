import { idsOf, join } from '../joinRoster.ts';
import type { Hook } from './hooks.ts';

/**
 * Once its dances are settled, a show knows who dances each of them. When they are settled anew, new dances and new performers join:
 * whoever was taken off the roster of one dance stays off it.
 */
export const fillRoster: Hook<'Events'> = (id, records, former) => {
  if (!('DancesStepDone' in former) || !records.read('Events', id).DancesStepDone) return;
  const participants = records.of('DanceRosterParticipants', 'Event', id);
  const danced = new Set(participants.map(({ Dance }) => Dance));
  const students = idsOf(records.of('Students', 'Events', id));
  const newcomers = students.difference(new Set(participants.map(({ Student }) => Student)));
  for (const dance of idsOf(records.of('Dances', 'Events', id))) join(records, id, dance, danced.has(dance) ? newcomers : students);
};
