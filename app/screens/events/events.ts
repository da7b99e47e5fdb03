import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { cardList } from '../../builders/cardList.ts';
import { orElse } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { ownStudio, startOfDay } from '../../builders/sources.ts';

export default screen('events', () => ({
  top: appBar('Events\u00a0', arrowBack),
  backdrop: 'stage',
  body: cardList('Events', {
    where: event => [ownStudio(event), event.EndDateTime.after(startOfDay(-7))],
    by: event => event.StartDateTime,
    paged: true,
    each: event => ({
      picture: orElse(event.CoverPhoto, 'noLogo'),
      title: event.NameOfEvent,
      text: [event.VenueName, '\n', event.VenueAddress, '\n\n', event.StartDateTime.as('absoluteDatetime')],
      tap: open('eventFinal'),
    }),
    empty: 'No Events at this time',
  }),
}));
