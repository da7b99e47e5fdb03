import { open } from '../../builders/actions.ts';
import { eventList } from '../../builders/eventLists.ts';
import { outlined } from '../../builders/library.ts';
import { nothing, simpleList } from '../../builders/lists.ts';
import { heading, when } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

const event = given('Events');
const { EventPerformers: performers, Classes: classes } = event;
const rooms = event.Venue.BackstageLocations;

/** Once the step is done, a room is only looked at. */
const openRoom = [when(event.BackstageStepDone.isTrue, open('assignmentsByLocation')), open('backstageLocationAssignments')];

export default eventList('eventBackstageLocations', {
  title: 'Backstage Locations',
  count: [rooms.counted('backstage location', 'backstage locations'), '\nPerformers: ', performers.count.grouped],
  body: () => [
    outlined('All performers', open('eventPerformersBackstage')),
    heading('Locations'),
    when(event.Venue.ID.isEmpty, nothing('This event has no venue so far', true), outlined('Choose a venue', open('editEventLocation'))),
    when(
      event.Venue.ID.hasValue,
      simpleList(rooms, {
        paged: true,
        each: room => ({
          title: room.BackstageLocation,
          text: ['Performers: ', performers.where(performer => [performer.AssignedLocation.is(room)]).count.grouped],
          tap: openRoom,
          right: { icon: 'chevron-right' },
        }),
        quiet: true,
        empty: ['The venue of this event has no backstage locations', 'Open the venue', open('venueView', 'PUSH', event.Venue)],
      }),
    ),
    heading('Classes'),
    simpleList(classes, {
      by: c => c.NameOfClassGroup,
      paged: true,
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, tap: open('assignmentsByClass') }),
      quiet: true,
      empty: 'No classes take part so far',
    }),
  ],
});
