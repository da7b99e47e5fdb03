import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { added, eventList } from '../../builders/eventLists.ts';
import { icon } from '../../builders/library.ts';
import { list, recordRow, simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { subject } from '../../builders/notes.ts';
import { caption, centred, heading, pressable, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { danceLine } from '../../builders/subjects.ts';

const [event, dance] = [given('Events'), given('Dances')];
/** Those of a dance, in this event. */
const participants = (of: RecordOf<'Dances'>) => of.DanceRosterParticipants.where(participant => [participant.Event.is(event)]);

export const participantsFullList = eventList('participantsFullList', {
  title: 'Dance Roster',
  count: added(event.Dances, 'dance', 'dances'),
  body: () =>
    simpleList(event.Dances, {
      by: one => one.NameOfDance,
      paged: true,
      finds: 'Search...',
      each: one => ({ ...danceLine(one), text: participants(one).counted('participant', 'participants'), tap: open('eventDanceRoster') }),
      empty: 'No dances take part so far',
    }),
});

const mark = (text: string) => row({ gap: 4 }, icon('error-outline', { iconSize: 20, iconColor: colors.danger }), caption(text, { color: colors.danger }));
const isDouble = ({ Student }: RecordOf<'DanceRosterParticipants'>) =>
  participants(dance)
    .where(other => [other.Student.is(Student)])
    .count.over(1);
/** Whoever has left the dance since the roster was made, or stands there twice, is marked, and opens the card that says so. */
const review = (participant: RecordOf<'DanceRosterParticipants'>, { Student } = participant) => [
  when(isDouble(participant), open('duplicateEntries', 'MODAL', Student)),
  when(Student.Dances.count.is(0), open('eventDanceRosterError2', 'MODAL', Student)),
  when(dance.Students.lacks(Student), open('eventDanceRosterError', 'MODAL', Student)),
  open('eventDanceRosterRemove', 'MODAL', Student),
];

export const eventDanceRoster = screen('eventDanceRoster', () => ({
  top: appBar('Participants', arrowBack),
  body: [
    subject(dance.Photo, dance.NameOfDance, centred(participants(dance).counted('participant', 'participants')), caption(event.NameOfEvent)),
    list(participants(dance), {
      by: participant => participant.LastName,
      gap: 0,
      each: participant =>
        pressable(
          review(participant),
          {},
          recordRow(participant.Student.Headshot, nameOf(participant), undefined, [
            when(isDouble(participant), mark('Listed twice')),
            when(dance.Students.lacks(participant.Student), mark('Not in this dance')),
          ]),
        ),
    }),
    heading('Add performers of a class'),
    simpleList(dance.Classes, {
      where: c => [c.Events.holds(event)],
      by: c => c.NameOfClassGroup,
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, tap: openAt(1, 'eventDanceClassPerformers') }),
      quiet: true,
      empty: 'No class of this dance takes part in the event',
    }),
  ],
}));
