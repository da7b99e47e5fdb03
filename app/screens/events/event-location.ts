import { open, update } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon, lightBar } from '../../builders/bars.ts';
import { dropdown } from '../../builders/inputs.ts';
import { button } from '../../builders/library.ts';
import { warning } from '../../builders/notes.ts';
import { caption, column, label, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, given, type One, ownStudio, selected } from '../../builders/sources.ts';
import { eventHead } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { untilItsEnd } from './event-parts.ts';

const event = given('Events');
const venues = all('Venues').where(one => [ownStudio(one)]);
const venue = selected('Venues', 'venue');
const { LocationAddress: address } = venue;
const placed = event.EventPerformers.where(performer => [performer.LocationAssigned.isTrue]);

interface Differences {
  readonly title: string;
  readonly left: BarIcon;
  readonly chosen?: One<'Venues'>;
  readonly save: string;
  readonly next: ScreenKey;
}
const eventLocation = (key: ScreenKey, { title, left, chosen, save, next }: Differences) =>
  screen(key, () => ({
    top: appBar(title, left, ['add', open('venueAdd', 'FLOAT_UP')], lightBar),
    // Or who saves what stands there would move an event back that somebody else has just moved.
    follows: event,
    body: [
      eventHead(event, untilItsEnd),
      column({ gap: 4 }, caption('Venue'), dropdown('venue', venues, { shown: 'Name', placeholder: 'Choose venue...', chosen, polled: true })),
      column({}, caption('Venue Address'), when(address.isEmpty, label('Not Available')), when(address.hasValue, label(address))),
      when(venue.isNot(event.Venue), when(placed.count.over(0), warning('Performers leave their backstage locations when the event moves to another venue.'))),
      // Only what differs: without a connection the page doesn't know yet who else has moved the event, and would move it back.
      // A new venue goes in one change with its name and address, so that none of them arrives alone.
      button(save, [
        when(venue.isNot(event.Venue), update(event, { VenueName: [venue.Name], VenueAddress: [address], Venue: venue })),
        when(venue.Name.isNot(event.VenueName), update(event, { VenueName: [venue.Name] })),
        when(address.isNot(event.VenueAddress), update(event, { VenueAddress: [address] })),
        open(next),
      ]),
    ],
  }));

export const eventLocationSetup = eventLocation('eventLocationSetup', {
  title: '2/2: Event Location',
  // Beneath lies the emptied form that created the event.
  left: ['arrow-back', open('eventSetupHub')],
  save: 'Continue',
  next: 'importantDates',
});
export const editEventLocation = eventLocation('editEventLocation', {
  title: 'Edit Event Location',
  left: arrowBack,
  chosen: event.Venue,
  save: 'Save Changes',
  next: 'eventSetupHub',
});
