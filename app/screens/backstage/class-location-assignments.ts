import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { outlined } from '../../builders/library.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { nameOf, namesOf } from '../../builders/names.ts';
import { captioned } from '../../builders/notes.ts';
import { caption, column, heading, label, orElse, round, row, underline, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { performersIn, roomBox } from './performers.ts';

const [event, theClass, room] = [given('Events'), given('Classes'), given('BackstageLocations')];

export default screen('classLocationAssignments', () => ({
  top: appBar('Class Assignments', arrowBack),
  body: [
    label(room.BackstageLocation, { fontSize: 20, fontWeight: '700' }),
    captioned('Comments', room.Comments),
    caption(['Performers in this location: ', performersIn(room).count.grouped]),
    heading(theClass.NameOfClassGroup),
    outlined('Assign all', open('eventBackstageAssignClass', 'MODAL')),
    searchBox('Search performers'),
    list(event.EventPerformers, {
      where: performer => [performer.Student.Classes.holds(theClass)],
      search: namesOf,
      by: performer => performer.LastName,
      gap: 0,
      empty: 'No performers so far',
      each: performer => [
        row(
          { gap: 12, minHeight: 59 },
          round(orElse(performer.Student.Headshot, 'noCover'), 40),
          column(
            { flex: 1, gap: 2, paddingVertical: 8 },
            label(nameOf(performer), { multiline: false }),
            when(performer.LocationAssigned.isFalse, caption('No location yet')),
            when(performer.LocationAssigned.isTrue, caption(performer.AssignedLocation.BackstageLocation)),
          ),
          roomBox(performer, room, nameOf(performer)),
        ),
        underline(52),
      ],
    }),
  ],
}));
