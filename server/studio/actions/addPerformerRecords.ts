import { action } from '../action.ts';
import { staff } from '../rules/who.ts';

/** An event has one performer record for each of its students. Whoever has one keeps it, with room and check-in. */
export const addPerformerRecords = action('addPerformerRecords', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  const missing = new Map(desk.of('Students', 'Events', event.id).map(student => [student.id, student]));
  for (const { id, Student } of desk.of('EventPerformers', 'Event', event.id)) if (!missing.delete(Student)) desk.remove('EventPerformers', id);
  for (const { id, FirstName, LastName } of missing.values()) desk.add('EventPerformers', { FirstName, LastName, Student: id, Event: event.id });
});
