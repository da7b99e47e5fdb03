import type { StudioRecords } from './studioRecords.ts';

export const idsOf = (records: readonly { readonly id: number }[]): ReadonlySet<number> => new Set(records.map(({ id }) => id));

/** Those of the students who perform in the dance join the event's roster of it, unless they are on it. */
export function join(records: StudioRecords, event: number, dance: number, students: ReadonlySet<number>) {
  const participants = records.of('DanceRosterParticipants', 'Dance', dance).filter(({ Event }) => Event === event);
  const present = new Set(participants.map(({ Student }) => Student));
  for (const { id, FirstName, LastName } of records.of('Students', 'Dances', dance))
    if (students.has(id) && !present.has(id)) records.add('DanceRosterParticipants', { FirstName, LastName, Student: id, Dance: dance, Event: event });
}
