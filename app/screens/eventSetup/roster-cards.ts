import { back, remove } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { button, outlined } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { nameOf, type Person } from '../../builders/names.ts';
import { column, headline, label, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { undo } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [event, dance, student, participant] = [given('Events'), given('Dances'), given('Students'), given('DanceRosterParticipants')];

const isOnRoster = (person: Person) =>
  label([
    'This Student (',
    ...nameOf(person),
    ') has been added to the Dance Roster in the Event "',
    participant.Event.NameOfEvent,
    '", Dance "',
    dance.NameOfDance,
    '".',
  ]);
/** For a participant who doesn't perform in the dance. */
const rosterError = (key: ScreenKey, text: string, ...more: Pieces[]) =>
  question(
    key,
    headline('There is an issue with this Participant!'),
    when(participant.Student.ID.hasValue, isOnRoster(participant.Student)),
    // Of a student who has been deleted only the roster still knows the name.
    when(participant.Student.ID.isEmpty, isOnRoster(participant)),
    label(text),
    more,
    label('What would you like to do?'),
    undo(['Remove From Roster', remove(participant)]),
  );

const notAdded = 'However, this Student has not been added to this Dance.';
const advice = 'You can exit Set Up and add the student to the dance, or you can remove the student from the roster using the button below.\u00a0\u00a0';

export const rosterCards = [
  rosterError(
    'eventDanceRosterError',
    `${notAdded} Here is the list of Dances for this Student:`,
    list(participant.Student.Dances, { gap: 0, paged: true, each: one => label(['-\u00a0', one.NameOfDance]) }),
  ),
  rosterError('eventDanceRosterError2', `${notAdded}\u00a0`, label(advice)),
  question(
    'eventDanceRosterRemove',
    headline('Remove Participant from the Dance?'),
    label('Please confirm the removal:'),
    list(event.DanceRosterParticipants, {
      where: entry => [entry.Student.is(student), entry.Dance.is(dance)],
      each: entry =>
        column(
          { gap: 16 },
          label(['Performer:\u00a0', student.FirstName, '\u00a0', student.LastName, '\nDance: "', dance.NameOfDance, '"\nEvent: "', event.NameOfEvent, '"']),
          outlined('Remove', [remove(entry), back]),
        ),
    }),
    button('Back', back),
  ),
];
