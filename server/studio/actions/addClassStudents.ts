import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import type { Desk } from '../desk.ts';
import { staff } from '../rules/who.ts';

/** An event of which nobody has settled yet who performs. */
function openEvent(desk: Desk, input: string) {
  const event = desk.named('Events', input);
  if (event.PerformersStepDone) throw new Refusal(409, 'The performers of this event are settled already. To change them, tap "Modify" in its set-up.');
  return event;
}

/** The performers of an event become the students of its classes, as its first step ends. From then on people choose them. */
export const addClassStudents = action('addClassStudents', staff, (inputs, desk) => {
  const event = openEvent(desk, inputs.event);
  if (event.ClassesStepDone) throw new Refusal(409, 'The classes of this event are finished already.');
  const performing = desk.of('Classes', 'Events', event.id).flatMap(({ id }) => desk.of('Students', 'Classes', id).map(student => student.id));
  desk.change('Events', event.id, { Students: [...new Set(performing)] });
});

/** The students of one class join the performers of an event. */
export const addStudentsOfClass = action('addStudentsOfClass', staff, (inputs, desk) => {
  const event = openEvent(desk, inputs.event);
  for (const { id } of desk.of('Students', 'Classes', desk.named('Classes', inputs.class).id)) desk.setLink('Students', id, 'Events', event.id, true);
});
