import { documentAction, performersOf } from './documents.ts';
import { lastNameFirst } from './names.ts';

/** For the door: two boxes to tick, who performs, and in which room. */
export const checkInListPdf = documentAction('checkInListPdf', {
  title: 'Check-In List',
  url: 'CheckInListPDFURL',
  date: 'CheckInListPDFDate',
  content: (event, desk) => {
    const roomOf = (id: number | null) => (id && desk.read('BackstageLocations', id).BackstageLocation) || '';
    const rows = performersOf(desk, event).map(performer => ['', '', lastNameFirst(performer), roomOf(performer.AssignedLocation)]);
    return [{ columns: { In: 0, Out: 0, Performer: 3, Room: 2 }, rows }];
  },
});
