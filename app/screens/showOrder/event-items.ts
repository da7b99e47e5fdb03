import { open } from '../../builders/actions.ts';
import { eventList } from '../../builders/eventLists.ts';
import { nothing, simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { given, type List } from '../../builders/sources.ts';
import { countedProp } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const event = given('Events');
const { Props: props, Costumes: costumes } = event.Dances.each;

/** What all the dances of an event need of one kind. */
const items = (key: ScreenKey, things: List<'Props' | 'Costumes'>, [one, many]: readonly [string, string], rows: Piece, search?: string) =>
  eventList(key, {
    title: many,
    count: things.counted(one, many),
    search,
    body: () => [
      when(event.DancesStepDone.isFalse, info('The dances of this event are not settled yet.')),
      when(things.count.is(0), nothing(`No ${many} so far`)),
      when(things.count.over(0), rows),
    ],
  });

export const eventItems = [
  items(
    'eventPropsList',
    props,
    ['Prop', 'Props'],
    simpleList(props, {
      search: prop => [prop.Title],
      by: prop => prop.Title,
      paged: true,
      polled: true,
      each: prop => ({
        title: countedProp(prop),
        titleRows: 2,
        text: prop.Dance.NameOfDance,
        picture: prop.Photo,
        tap: open('eventPropDetailAdd'),
      }),
    }),
    'Search',
  ),
  items(
    'eventCostumes',
    costumes,
    ['Costume', 'Costumes'],
    simpleList(costumes, {
      by: costume => costume.Description,
      paged: true,
      each: ({ Photo, Description, Dance }) => ({ title: Description, text: Dance.NameOfDance, picture: Photo }),
    }),
  ),
];
