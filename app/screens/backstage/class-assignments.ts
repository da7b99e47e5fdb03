import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { list, recordRow, simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { captioned, detail, pill, subject } from '../../builders/notes.ts';
import { caption, centred, column, divider, heading, label, picture, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';
import { performerWithRoom } from './performers.ts';

const [event, theClass] = [given('Events'), given('Classes')];
const performers = event.EventPerformers.where(performer => [performer.Student.Classes.holds(theClass)]);
const dances = theClass.Dances.where(dance => [dance.Events.holds(event)]);
const students = theClass.Students.where(student => [student.Events.holds(event)]);
const room = theClass.AssignedLocation;
const [inRoom, elsewhere] = [
  performers.where(performer => [performer.AssignedLocation.is(room)]).count,
  performers.where(performer => [performer.AssignedLocation.isNot(room)]).count,
];

export const assignmentsByClass = screen('assignmentsByClass', () => ({
  top: appBar('Assignments by Class', arrowBack),
  body: [
    row(
      { gap: 16 },
      picture(theClass.ClassPicture, { width: 64, height: 64 }, { borderRadius: 8 }),
      column({ flex: 1, gap: 4 }, label(theClass.NameOfClassGroup, { fontWeight: '700' }), captioned('Instructor', theClass.NameOfInstructor)),
    ),
    divider,
    simpleList(performers, {
      by: performer => performer.LastName,
      paged: true,
      finds: 'Search...',
      each: performerWithRoom,
      empty: 'No Assignments at this time.',
    }),
  ],
}));

export const eventClassAssignments = screen('eventClassAssignments', () => ({
  top: appBar(theClass.NameOfClassGroup, arrowBack),
  body: [
    subject(
      theClass.ClassPicture,
      theClass.NameOfClassGroup,
      when(theClass.NameOfInstructor.hasValue, centred(theClass.NameOfInstructor)),
      caption(event.NameOfEvent),
    ),
    // A class keeps the location of its last show. It is that of this one if most of its performers wait there.
    when(inRoom.over(elsewhere), detail('Backstage location', [room.BackstageLocation])),
    heading(['Students in this event: ', students.count.grouped]),
    list(performers, {
      gap: 0,
      each: performer => {
        const { CheckedIn, CheckedOut } = performer;
        const state = when(CheckedIn.isTrue, when(CheckedOut.isFalse, pill('Checked in', colors.active)), when(CheckedOut.isTrue, caption('Checked out')));
        return recordRow(performer.Student.Headshot, nameOf(performer), undefined, state);
      },
    }),
    heading(['Dances in this event: ', dances.count.grouped]),
    simpleList(dances, { by: dance => dance.NameOfDance, each: danceLine }),
  ],
}));
