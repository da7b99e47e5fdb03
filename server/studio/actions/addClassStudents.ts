import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import { staff } from '../rules/who.ts';

/** The performers of an event become the students of its classes, unless somebody has settled already who performs. */
export const addClassStudents = action('addClassStudents', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  if (event.PerformersStepDone) throw new Refusal(409, 'The performers of this event are settled already. To change them, tap "Modify" in its set-up.');
  const performing = desk.of('Classes', 'Events', event.id).flatMap(({ id }) => desk.of('Students', 'Classes', id).map(student => student.id));
  desk.change('Events', event.id, { Students: [...new Set(performing)] });
});

/** The students of one class join the performers of an event. */
export const addStudentsOfClass = action('addStudentsOfClass', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  for (const { id } of desk.of('Students', 'Classes', desk.named('Classes', inputs.class).id)) desk.setLink('Students', id, 'Events', event.id, true);
});
