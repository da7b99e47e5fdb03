import { action } from '../action.ts';
import { staff } from '../rules/who.ts';

/** All students of a class who perform in an event wait in one room, also those who had another one. */
export const assignClass = action('assignClass', staff, (inputs, desk) => {
  const [lesson, event, room] = [desk.named('Classes', inputs.class), desk.named('Events', inputs.event), desk.named('BackstageLocations', inputs.location)];
  const students = new Set(desk.linked('Classes', 'Students', lesson.id));
  for (const { id, Student } of desk.of('EventPerformers', 'Event', event.id))
    if (students.has(Student)) desk.change('EventPerformers', id, { AssignedLocation: room.id, LocationAssigned: true });
  desk.change('Classes', lesson.id, { AssignedLocation: room.id });
});
