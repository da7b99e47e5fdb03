import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, column, divider, label, row, underline, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { roomBox } from './performers.ts';

const [event, performer] = [given('Events'), given('EventPerformers')];
const title = { fontSize: 20, fontWeight: '700' } as const;

export default screen('chooseLocation', () => ({
  top: appBar('Choose Location', arrowBack),
  body: [
    label(nameOf(performer), title),
    column(
      {},
      caption('Assigned to Location'),
      when(performer.LocationAssigned.isFalse, label('Not assigned to any Backstage Location', { fontWeight: '500' })),
      when(performer.LocationAssigned.isTrue, label(performer.AssignedLocation.BackstageLocation, { fontWeight: '500' })),
    ),
    divider,
    label('Backstage Locations', title),
    list(event.Venue.BackstageLocations, {
      each: room => [
        row(
          { minHeight: 52 },
          column(
            { flex: 1, paddingVertical: 8 },
            label(room.BackstageLocation, { fontWeight: '500' }),
            caption([event.EventPerformers.where(one => [one.AssignedLocation.is(room)]).counted('Performer', 'Performers'), '\u00a0assigned'], {
              fontSize: 14,
            }),
          ),
          roomBox(performer, room, room.BackstageLocation),
        ),
        underline(),
      ],
    }),
    button('Back', back),
  ],
}));
