import { action } from '../action.ts';
import type { Desk } from '../desk.ts';
import type { Told } from '../records.ts';
import { staff } from '../rules/who.ts';

/** Those who aren't on the event's roster of the dance yet join it. */
function join(desk: Desk, event: number, dance: number, performers: readonly Told<'Students'>[]) {
  const participants = desk.of('DanceRosterParticipants', 'Dance', dance).filter(({ Event }) => Event === event);
  const present = new Set(participants.map(({ Student }) => Student));
  for (const { id, FirstName, LastName } of performers)
    if (!present.has(id)) desk.add('DanceRosterParticipants', { FirstName, LastName, Student: id, Dance: dance, Event: event });
}

const idsOf = (records: readonly { readonly id: number }[]) => new Set(records.map(({ id }) => id));

/**
 * The roster of an event names everyone who performs in one of its dances. Whoever has only left a dance stays on it, marked, until
 * somebody has looked at them: there may be a reason. Those whose dance or who themselves have left the event go.
 */
export const prepareRoster = action('prepareRoster', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event).id;
  const [dances, students] = [idsOf(desk.of('Dances', 'Events', event)), idsOf(desk.of('Students', 'Events', event))];
  for (const { id, Dance, Student } of desk.of('DanceRosterParticipants', 'Event', event))
    if (!dances.has(Dance) || !students.has(Student)) desk.remove('DanceRosterParticipants', id);
  for (const dance of dances) {
    const performers = desk.of('Students', 'Dances', dance);
    join(
      desk,
      event,
      dance,
      performers.filter(({ id }) => students.has(id)),
    );
  }
});

/** The students of a class who perform in a dance, and in the event, are on its roster. */
export const addClassToRoster = action('addClassToRoster', staff, (inputs, desk) => {
  const [event, dance, lesson] = [desk.named('Events', inputs.event), desk.named('Dances', inputs.dance), desk.named('Classes', inputs.class)];
  const [inEvent, inClass] = [idsOf(desk.of('Students', 'Events', event.id)), idsOf(desk.of('Students', 'Classes', lesson.id))];
  const performers = desk.of('Students', 'Dances', dance.id).filter(({ id }) => inEvent.has(id) && inClass.has(id));
  join(desk, event.id, dance.id, performers);
});
