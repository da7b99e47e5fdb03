import { open } from '../../builders/actions.ts';
import { added, eventList } from '../../builders/eventLists.ts';
import { simpleList } from '../../builders/lists.ts';
import { created, given, ownStudio } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';

const event = given('Events');

export const eventClasses = eventList('eventClasses', {
  title: 'Event Classes',
  count: added(event.Classes, 'Class', 'Classes'),
  body: () =>
    simpleList(event.Classes, {
      where: c => [ownStudio(c)],
      by: c => c.NameOfClassGroup,
      paged: true,
      finds: 'Search',
      each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture, tap: open('eventClassAssignments') }),
      empty: 'No Classes listed at this time.',
    }),
});

export const eventDances = eventList('eventDances', {
  title: 'Dances',
  count: added(event.Dances, 'dance', 'dances'),
  body: () =>
    simpleList(event.Dances, {
      by: dance => dance.NameOfDance,
      paged: true,
      finds: 'Search...',
      // No class is created here: that takes away the one that an earlier screen has left in the route, whose picture would show.
      each: dance => ({ ...danceLine(dance), tap: open('danceInfoWithEvents', 'PUSH', created('Classes')) }),
      empty: 'No Dances listed at this time.',
    }),
});
