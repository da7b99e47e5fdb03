import type { DataRecord } from '../../database/records.ts';
import { Refusal } from '../../refusal.ts';
import { fieldId } from '../keys.ts';

/** Who and what takes part in an event, and the step of its set-up that settles it. */
const choices = [
  ['Classes', 'ClassesStepDone'],
  ['Students', 'PerformersStepDone'],
  ['Dances', 'DancesStepDone'],
] as const;
const steps = new Map(choices.map(([taking, step]) => [fieldId('Events', taking), fieldId('Events', step)]));

/**
 * What a finished step has settled, performer records and rosters were made from. Whoever still chooses, on a page that is a moment old, would
 * change none of those: a child who was ticked would be missing at the door.
 */
export function refuseSettled(relation: string, ...records: readonly DataRecord[]) {
  const step = steps.get(relation);
  if (step && records.some(record => record[step])) throw new Refusal(409, 'This step is finished by now. To change it, tap "Modify" in the event set-up.');
}
