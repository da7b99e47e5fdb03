import type { Hook } from './hooks.ts';
import { isAhead } from './shows.ts';

/** These hold a copy of their student's name. */
const copies = ['EventPerformers', 'DanceRosterParticipants'] as const;

/** A corrected name gets to its copies. Reports and attendance keep the name of their day. */
export const rename: Hook<'Students'> = (id, records, former) => {
  const { FirstName, LastName, Name } = records.read('Students', id);
  if ('FirstName' in former || 'LastName' in former)
    for (const key of copies) for (const copy of records.linked('Students', key, id)) records.change(key, copy, { FirstName, LastName });
  if (!former.Name) return;
  for (const dance of records.linked('Students', 'Dances', id)) {
    // A line-up knows people by their names alone: beside a namesake it can't be told whose place this is.
    if (records.of('Students', 'Dances', dance).some(student => student.Name === former.Name)) continue;
    for (const place of records.of('LineUpEntries', 'Dance', dance))
      if (place.NameOfStudent === former.Name) records.change('LineUpEntries', place.id, { NameOfStudent: Name });
  }
};

/** Nobody waits at the door for a student who was deleted. Past shows keep the name. */
export const leaveShows: Hook<'Students'> = (id, records) => {
  for (const key of copies) for (const copy of records.of(key, 'Student', id)) if (isAhead(copy.Event, records)) records.remove(key, copy.id);
};
