import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { danger, icon } from '../../../builders/library.ts';
import { simpleList } from '../../../builders/lists.ts';
import { captioned } from '../../../builders/notes.ts';
import { divider, label, row } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { openAt } from '../../../builders/steps.ts';

const venue = given('Venues');

export default screen('venueView', () => ({
  top: appBar('View Venue', arrowBack, ['edit', open('venueEdit', 'FLOAT_UP')]),
  body: [
    label(venue.Name, { fontFamily: '@heading', fontSize: 22, fontWeight: '600' }),
    captioned('Address', venue.LocationAddress),
    divider,
    row(
      {},
      label('Backstage Locations', { fontFamily: '@heading', fontWeight: '600' }, { flex: 1 }),
      icon('add', { onPress: open('venueBackstageLocAdd', 'FLOAT_UP') }),
    ),
    simpleList(venue.BackstageLocations, {
      by: location => location.BackstageLocation,
      paged: true,
      each: location => ({
        title: location.BackstageLocation,
        text: location.Comments,
        textRows: 2,
        right: { icon: 'edit', onPress: openAt(1, 'venueBackstageLocEdit', 'FLOAT_UP') },
      }),
      quiet: true,
      empty: "\n\nThis venue doesn't have any backstage locations added so far.",
    }),
    divider,
    danger('Delete Venue', open('venueDelete', 'MODAL'), { type: 'outlined' }),
  ],
}));
