import { open } from '../../../builders/actions.ts';
import type { BarIcon } from '../../../builders/bars.ts';
import { added, eventList } from '../../../builders/eventLists.ts';
import { simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { orElse } from '../../../builders/objects.ts';
import { given } from '../../../builders/sources.ts';
import { openAt } from '../../../builders/steps.ts';
import type { Asset } from '../../../registry/assets.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

const event = given('Events');
const edit = { icon: 'edit', onPress: openAt(1, 'editStaffAndAssistants', 'FLOAT_UP') } as const;

const staffList = (key: ScreenKey, photo: Asset, add?: BarIcon) =>
  eventList(key, {
    title: 'Staff/Assistants List',
    count: added(event.EventStaff, 'volunteer', 'volunteers'),
    none: [event.EventStaff.count, 'None added so far'],
    right: add,
    search: 'Filter by name or role',
    body: () =>
      simpleList(event.EventStaff, {
        search: member => [member.FirstName, member.LastName, member.User.FullName, member.Role],
        by: member => member.LastName,
        paged: true,
        each: member => ({
          title: nameOf(member),
          text: member.Role,
          picture: orElse(member.User.ProfilePicture, photo),
          right: add && edit,
        }),
        empty: '\n\nNo Volunteers added so far',
      }),
  });

export const staffLists = [
  staffList('staffAssistantsList', 'noCover', ['add', open('addStaffAndAssistantsList')]),
  staffList('staffAssistantsListView', 'noPicture'),
];
