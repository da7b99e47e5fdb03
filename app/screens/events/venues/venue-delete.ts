import { back, open, run } from '../../../builders/actions.ts';
import { question } from '../../../builders/cards.ts';
import { danger, outlined } from '../../../builders/library.ts';
import { warning } from '../../../builders/notes.ts';
import { centred, when } from '../../../builders/objects.ts';
import { given, Readable } from '../../../builders/sources.ts';

const venue = given('Venues');
const { count } = venue.Events;
const areEvents = new Readable('text', count.source, { type: 'commas', prefix: 'are', suffix: 'Events', prefixSingular: 'is', suffixSingular: 'Event' });

export default question(
  'venueDelete',
  centred(['Are you sure you want to delete the venue "', venue.Name, '"?'], { fontWeight: '600' }),
  when(count.over(0), warning(['There\u00a0', areEvents, "\u00a0which use this Venue, please check if you are sure if you'd like to delete it."])),
  danger('Delete', [run('deleteVenue', { venue: venue.ID }), open('venuesList')], { icon: 'delete' }),
  outlined('CANCEL', back),
);
