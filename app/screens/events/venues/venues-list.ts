import { open } from '../../../builders/actions.ts';
import { appBar } from '../../../builders/bars.ts';
import { simpleList } from '../../../builders/lists.ts';
import { screen } from '../../../builders/screen.ts';
import { ownStudio } from '../../../builders/sources.ts';
import { toHome } from '../event-parts.ts';

const add = open('venueAdd', 'FLOAT_UP');

export default screen('venuesList', () => ({
  top: appBar('All Venues', ['arrow-back', toHome], ['add', add]),
  body: simpleList('Venues', {
    where: venue => [ownStudio(venue)],
    by: venue => venue.Name,
    paged: true,
    finds: 'Search...',
    each: venue => ({
      title: venue.Name,
      text: [venue.BackstageLocations.count.grouped, '\u00a0backstage locations'],
      right: { icon: 'keyboard-arrow-right' },
      tap: open('venueView'),
    }),
    empty: ['\n\n\n\nNo Venues added so far\n\n\n', 'New Venue', add],
  }),
}));
