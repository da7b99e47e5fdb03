import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import { idsOf, join } from '../joinRoster.ts';
import { staff } from '../rules/who.ts';

/**
 * The roster of an event names everyone who performs in one of its dances. Whoever has only left a dance stays on it, marked, until
 * somebody has looked at them: there may be a reason. Those whose dance or who themselves have left the event go. While a colleague chooses
 * again who takes part, nobody has left for good. Nor has somebody whose student was deleted after the show.
 */
export const prepareRoster = action('prepareRoster', staff, (inputs, desk) => {
  const { id: event, DancesStepDone } = desk.named('Events', inputs.event);
  if (!DancesStepDone) throw new Refusal(409, 'An earlier step of this set-up is open again. Prepare the roster when that is finished.');
  const [dances, students] = [idsOf(desk.of('Dances', 'Events', event)), idsOf(desk.of('Students', 'Events', event))];
  for (const { id, Dance, Student } of desk.of('DanceRosterParticipants', 'Event', event))
    if (!dances.has(Dance) || (Student && !students.has(Student))) desk.remove('DanceRosterParticipants', id);
  for (const dance of dances) join(desk, event, dance, students);
});

/** The students of a class who perform in a dance, and in the event, are on its roster. */
export const addClassToRoster = action('addClassToRoster', staff, (inputs, desk) => {
  const [event, dance, lesson] = [desk.named('Events', inputs.event), desk.named('Dances', inputs.dance), desk.named('Classes', inputs.class)];
  const [inEvent, inClass] = [idsOf(desk.of('Students', 'Events', event.id)), idsOf(desk.of('Students', 'Classes', lesson.id))];
  join(desk, event.id, dance.id, inEvent.intersection(inClass));
});
