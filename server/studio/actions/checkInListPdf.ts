import { action } from '../desk.ts';
import { heading, makeDocument } from './documents.ts';

const widths = [5, 2, 5, 1, 1];

/** For the door: who performs, with which code, in which room, and two boxes to tick. */
export const checkInListPdf = action('checkInListPdf', (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  return makeDocument(desk, {
    title: 'Check-In List',
    event,
    url: 'CheckInListPDFURL',
    date: 'CheckInListPDFDate',
    follower: { key: 'Users', id: desk.named('Users', inputs.user).id },
    content: () => [
      { ...heading('Performer', 'Code', 'Room', 'In', 'Out'), widths },
      ...desk.of('EventPerformers', 'Event', event.id, 'LastName').map(({ FirstName, LastName, CheckInCode, BackstageLocation }) => ({
        cells: [
          `${LastName ?? ''}, ${FirstName ?? ''}`,
          CheckInCode ?? '',
          BackstageLocation ? desk.read('BackstageLocations', BackstageLocation).BackstageLocation : '',
          '[  ]',
          '[  ]',
        ],
        widths,
      })),
    ],
  });
});
