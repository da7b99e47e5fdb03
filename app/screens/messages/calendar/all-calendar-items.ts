import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { icon } from '../../../builders/library.ts';
import { list, recordRow, searchBox } from '../../../builders/lists.ts';
import { orElse } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { startOfDay, typed, user } from '../../../builders/sources.ts';

const logo = orElse(user.Studio.CompanyLogo, 'noStaffLogo');

export default screen('allCalendarItems', () => ({
  top: appBar('All Calendar Items', arrowBack),
  body: [
    searchBox('Enter Text', 'title'),
    list(user.Studio.CalendarItems, {
      where: item => [item.NameTitle.is(typed('title')), item.StartDateTime.after(startOfDay(-1))],
      by: item => item.StartDateTime,
      gap: 0,
      each: item => {
        const arrow = icon('arrow-forward-ios', { iconColor: '#666666', label: item.NameTitle, onPress: open('calendarItemDetails') });
        return recordRow(logo, item.NameTitle, item.StartDateTime.as('absoluteDate'), arrow);
      },
    }),
  ],
}));
