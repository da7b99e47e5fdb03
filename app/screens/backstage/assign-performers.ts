import { actionRow } from '../../builders/actionRow.ts';
import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { plain } from '../../builders/library.ts';
import { list, searchBox, simpleList } from '../../builders/lists.ts';
import { namesOf } from '../../builders/names.ts';
import { caption, heading, label, round, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { performerWithRoom } from './performers.ts';

const [event, room] = [given('Events'), given('BackstageLocations')];
const missing = event.EventPerformers.where(performer => [performer.LocationAssigned.isFalse]);
const assigned = event.EventPerformers.where(performer => [performer.LocationAssigned.isTrue]);

const performers = (called: string, those: typeof missing) =>
  simpleList(those, {
    called,
    search: namesOf,
    by: performer => performer.LastName,
    paged: true,
    each: performer => ({ ...performerWithRoom(performer), tap: open('chooseLocation') }),
  });

/** Whole classes get a room at once. Some performers are in none of them, and have to be found by themselves. */
export default screen('assignPerformers', () => ({
  top: appBar('Assign Performers', arrowBack),
  body: [
    label(room.BackstageLocation, { fontSize: 20, fontWeight: '700' }),
    searchBox('Search performers and classes'),
    when(missing.count.over(0), heading(['Without a location: ', missing.count.grouped]), performers('missing', missing)),
    when(missing.count.is(0), caption('Everybody has a location.')),
    heading('Classes'),
    list(event.Classes, {
      search: c => [c.NameOfClassGroup],
      by: c => c.NameOfClassGroup,
      paged: true,
      gap: 0,
      each: c =>
        actionRow(
          open('classLocationAssignments'),
          round(c.ClassPicture, 40),
          c.NameOfClassGroup,
          [],
          plain('Assign all', open('assignClassStudents', 'MODAL')),
          { wraps: true },
        ),
    }),
    when(assigned.count.over(0), heading(['With a location: ', assigned.count.grouped]), performers('assigned', assigned)),
  ],
}));
