import { findQuickChanges, sideIn } from '../findQuickChanges.ts';
import type { Values } from '../keys.ts';
import { at } from './days.ts';
import type { Draft } from './draft.ts';
import type { Person } from './families.ts';
import { joined } from './names.ts';
import type { Dance } from './teaching.ts';

interface Show {
  readonly id: number;
  readonly name: string;
  readonly studio: number;
  readonly dances: readonly Dance[];
}

const entriesOf = ({ id: Event, name: EventName, studio: Studio, dances }: Show) =>
  dances.map((dance, n) => ({
    OrderNumber: n + 1,
    DanceName: dance.name,
    EventName,
    CallTime: `${5 + Math.floor((30 + n * 10) / 60)}:${String((30 + n * 10) % 60).padStart(2, '0')} PM`,
    AfterEndTransitionNotes: n % 2 ? 'Lights fade, curtain stays open.' : null,
    IntermissionAfter: n === 3,
    IntermissionNotes: n === 3 ? 'Fifteen minutes. Sweep the snow.' : null,
    Dance: dance.id,
    Event,
    Studio,
  }));
const participantsOf = ({ id: Event, dances }: Show, strays: readonly Person[] = []) =>
  [...dances.flatMap(dance => dance.students.map(student => ({ dance, student }))), ...strays.map(student => ({ dance: dances[0]!, student }))].map(
    ({ dance, student: { id, FirstName, LastName } }) => ({ FirstName, LastName, Dance: dance.id, Event, Student: id }),
  );

/** By their place in the order. */
const remarks: { readonly [n: number]: Values<'ShowOrderEntries'> } = {
  1: { Notes: 'Starts in the dark, on the first tap.' },
  6: {
    Notes: 'The winds wait in both wings from the middle of "Paper Boats" on.',
    Misc: 'The mayor hands over flowers after this one.',
    PropNotes: 'The sleigh comes from the left. Keep the ramp free.',
  },
};
const danceNotes = [
  [1, 'One shoe has lost its tap. A spare pair lies at the stage door.'],
  [6, 'The throne stood too far back last night: its mark is the blue tape.'],
  [6, 'Frost enters with the second horn, not with the first.'],
] as const;
const otherNotes = ['The left dressing room has no hot water.', 'Thank the lighting crew in the last bow.'];

/** The whole order, with all that people have written for the evening. `strays` are on the roster of the first dance only. */
export function addShowOrder(draft: Draft, show: Show, strays: readonly Person[], author: Person) {
  const [entries, participants] = [entriesOf(show), participantsOf(show, strays)];
  const { quantities, changes } = findQuickChanges(entries, participants, (student, dance) =>
    sideIn(show.dances.find(({ id }) => id === dance)!.lineUp, joined(participants.find(({ Student }) => Student === student)!)),
  );
  const ids = entries.map((entry, n) => draft.add('ShowOrderEntries', { ...entry, ...remarks[n], QuickChangesQty: quantities[n] }));
  const commented = changes.findIndex(change => change.HasQuickChange);
  participants.forEach((participant, n) => {
    const QuickChangeComments = n === commented ? 'Her mother waits with the second costume.' : null;
    draft.add('DanceRosterParticipants', { ...participant, ...changes[n], QuickChangeComments });
  });

  const written = { AuthorRecipientUser: author.id, Event: show.id, Studio: show.studio };
  danceNotes.forEach(([place, Note1], n) => {
    draft.add('NoteEntries', { Note1, DanceNote: true, ShowOrderEntry: ids[place], created_at: at(-2, 19, n * 7), ...written });
  });
  otherNotes.forEach((Note1, n) => {
    draft.add('NoteEntries', { Note1, created_at: at(-2, 20, n * 7), ...written });
  });
}

/** What a season leaves on a roster: two who were added again, and one whose dance the show has dropped since. */
export function addMistakes(draft: Draft, { id: Event, dances }: Show, dropped: Dance) {
  const dance = dances.at(-1)!;
  const twice = dance.students.slice(0, 2).map(student => ({ dance, student }));
  for (const { dance, student } of [...twice, { dance: dropped, student: dropped.students[0]! }])
    draft.add('DanceRosterParticipants', { FirstName: student.FirstName, LastName: student.LastName, Dance: dance.id, Event, Student: student.id });
}

/** The roster is complete, and half of the dances have their place. */
export function beginShowOrder(draft: Draft, show: Show) {
  for (const participant of participantsOf(show)) draft.add('DanceRosterParticipants', participant);
  for (const entry of entriesOf(show).slice(0, show.dances.length / 2)) draft.add('ShowOrderEntries', entry);
}
