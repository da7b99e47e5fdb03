import { idsOf, join } from './joinRoster.ts';
import type { StudioRecords } from './studioRecords.ts';

/**
 * An event has one performer record for each of its students. Whoever has one keeps it, with room and check-in. Where the dances have their
 * rosters already, new performers join them, and those who have left the event go. Whoever was only taken off a roster stays off it.
 * A record without a student stays, too: in past shows it keeps the name of somebody who has been deleted.
 */
export function writePerformers(records: StudioRecords, event: number) {
  const students = records.of('Students', 'Events', event);
  const performing = idsOf(students);
  const missing = new Map(students.map(student => [student.id, student]));
  for (const { id, Student } of records.of('EventPerformers', 'Event', event)) if (Student && !missing.delete(Student)) records.remove('EventPerformers', id);
  for (const { id, FirstName, LastName } of missing.values()) records.add('EventPerformers', { FirstName, LastName, Student: id, Event: event });

  const participants = records.of('DanceRosterParticipants', 'Event', event);
  const danced = new Set(participants.map(({ Dance }) => Dance));
  for (const { id, Student } of participants) if (Student && !performing.has(Student)) records.remove('DanceRosterParticipants', id);
  const added = new Set(missing.keys());
  // Also those of a dance that is out at present: it comes back with the roster that it had.
  for (const dance of danced) if (dance) join(records, event, dance, added);
}
