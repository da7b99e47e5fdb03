import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { icon } from '../../../builders/library.ts';
import { list, recordRow, searchBox } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { orElse, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, ownStudio } from '../../../builders/sources.ts';

export default screen('addStaffAndAssistantsList', () => ({
  top: appBar('Add Staff & Assistants', arrowBack),
  body: [
    searchBox('Filter by name'),
    list('Users', {
      where: person => [ownStudio(person), person.Approved.isTrue],
      search: person => [person.FullName],
      paged: true,
      gap: 0,
      each: person => {
        const shifts = person.EventStaffAssignments.where(shift => [shift.Event.is(given('Events'))]).count;
        const pick = icon('check-box-outline-blank', { label: nameOf(person), onPress: open('addStaffAndAssistantsRole', 'MODAL') });
        return recordRow(orElse(person.ProfilePicture, 'noCover'), nameOf(person), undefined, [
          when(shifts.is(0), pick),
          when(shifts.over(0), icon('check-box')),
        ]);
      },
    }),
  ],
}));
