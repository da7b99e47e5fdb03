import { documentAction, heading, performersOf } from './documents.ts';
import { lastNameFirst } from './names.ts';

const widths = [5, 5, 1, 1];

/** For the door: who performs, in which room, and two boxes to tick. */
export const checkInListPdf = documentAction('checkInListPdf', {
  title: 'Check-In List',
  url: 'CheckInListPDFURL',
  date: 'CheckInListPDFDate',
  content: (event, desk) => [
    { ...heading('Performer', 'Room', 'In', 'Out'), widths },
    ...performersOf(desk, event).map(performer => {
      const { AssignedLocation: room } = performer;
      return { cells: [lastNameFirst(performer), (room && desk.read('BackstageLocations', room).BackstageLocation) ?? '', '[  ]', '[  ]'], widths };
    }),
  ],
});
