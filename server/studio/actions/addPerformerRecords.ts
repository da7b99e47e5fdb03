import { action } from '../action.ts';
import { idsOf, join } from '../joinRoster.ts';
import { staff } from '../rules/who.ts';

/**
 * An event has one performer record for each of its students. Whoever has one keeps it, with room and check-in. Where the dances have their
 * rosters already, new performers join them, and those who have left the event go. Whoever was only taken off a roster stays off it.
 */
export const addPerformerRecords = action('addPerformerRecords', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  const students = desk.of('Students', 'Events', event);
  const performing = idsOf(students);
  const missing = new Map(students.map(student => [student.id, student]));
  for (const { id, Student } of desk.of('EventPerformers', 'Event', event)) if (!missing.delete(Student)) desk.remove('EventPerformers', id);
  for (const { id, FirstName, LastName } of missing.values()) desk.add('EventPerformers', { FirstName, LastName, Student: id, Event: event });

  const participants = desk.of('DanceRosterParticipants', 'Event', event);
  const danced = new Set(participants.map(({ Dance }) => Dance));
  for (const { id, Student } of participants) if (Student && !performing.has(Student)) desk.remove('DanceRosterParticipants', id);
  const added = new Set(missing.keys());
  // Also those of a dance that is out at present: it comes back with the roster that it had.
  for (const dance of danced) if (dance) join(desk, event, dance, added);
});
