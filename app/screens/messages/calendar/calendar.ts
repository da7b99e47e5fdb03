import { open } from '../../../builders/actions.ts';
import { outlined, place } from '../../../builders/library.ts';
import { rowsOf } from '../../../builders/lists.ts';
import { appBarFor } from '../../../builders/roleBar.ts';
import { screen } from '../../../builders/screen.ts';
import { user } from '../../../builders/sources.ts';

const { rows, record: item } = rowsOf(user.Studio.CalendarItems, { by: item => item.StartDateTime });
const details = open('calendarItemDetails');

export default screen('calendar', () => ({
  // Beneath may lie the form of a deleted item.
  top: appBarFor('staff', 'Calendar', ['home', open('hqHome')], 'add', open('addCalendarItem')),
  body: [
    place('dynamic-calendar', 'DynamicCalendar', {
      items: rows,
      eventStarttime: item.StartDateTime,
      eventEndtime: item.EndDateTime,
      // A day with one item has no need of an agenda.
      oneEventAction: 'action',
      onPressCalendar: details,
      agenda: { eventTitle: item.NameTitle, eventSubtitle: item.Misc, onPressEvent: details },
      mondayBegin: 'Sunday',
      markingStyle: 'multi-dot',
      navigation: { changeMonths: true },
      // It brings room of its own.
      layout: { marginTop: -20 },
    }),
    outlined('All Calendar Items', open('allCalendarItems')),
  ],
}));
