import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { heading, makeDocument } from './documents.ts';

const widths = [5, 5, 1, 1];

/** For the door: who performs, in which room, and two boxes to tick. */
export const checkInListPdf = action('checkInListPdf', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  const performers = desk.of('EventPerformers', 'Event', event.id, 'LastName');
  makeDocument(desk, {
    title: 'Check-In List',
    event,
    start: inputs.start,
    url: 'CheckInListPDFURL',
    date: 'CheckInListPDFDate',
    follower: { key: 'Users', id: desk.named('Users', inputs.user).id },
    content: [
      { ...heading('Performer', 'Room', 'In', 'Out'), widths },
      ...performers.map(({ FirstName, LastName, AssignedLocation }) => {
        const room = AssignedLocation ? (desk.read('BackstageLocations', AssignedLocation).BackstageLocation ?? '') : '';
        return { cells: [`${LastName ?? ''}, ${FirstName ?? ''}`, room, '[  ]', '[  ]'], widths };
      }),
    ],
  });
});
