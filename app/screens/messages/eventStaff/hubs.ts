import type { IconName } from '../../../../libraries/icons.ts';
import { open } from '../../../builders/actions.ts';
import { added, eventList } from '../../../builders/eventLists.ts';
import { icon } from '../../../builders/library.ts';
import { caption, column, label, when } from '../../../builders/objects.ts';
import { given, type Phrase, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { lined } from '../lined.ts';

const event = given('Events');

const way = (iconName: IconName, title: string, text: Phrase, to: ScreenKey, arrow: IconName) =>
  lined(
    icon(iconName, { iconColor: '@text' }),
    column({ flex: 1, gap: 2 }, label(title, { fontWeight: '600' }), caption(text)),
    icon(arrow, { label: title, onPress: open(to) }),
  );

interface Ways {
  readonly staff: ScreenKey;
  readonly instructions: ScreenKey;
  readonly arrow: IconName;
  readonly chat: ReturnType<typeof way>;
}
/** Who works on a show, and what they are told. */
const hub = (key: ScreenKey, { staff, instructions, arrow, chat }: Ways) =>
  eventList(key, {
    title: 'Event Staff/Assistants',
    body: () => [
      way('volunteer-activism', 'Staff & Assistants', added(event.EventStaff, 'Volunteer', 'Volunteers'), staff, arrow),
      way('integration-instructions', 'Instructions', added(event.VolunteerInstructions, 'instruction', 'instructions'), instructions, arrow),
      chat,
    ],
  });
const connect = (to: ScreenKey) => way('message', 'Connect', 'Event chat', to, 'keyboard-arrow-right');

export const hubs = [
  hub('eventStaffAssistantsMenu', { staff: 'staffAssistantsList', instructions: 'eventInstructions', arrow: 'settings', chat: connect('eventChat') }),
  hub('eventStaffAssistantsView', {
    staff: 'staffAssistantsListView',
    instructions: 'instructions',
    arrow: 'pageview',
    chat: when(user.PreviewAccess.isTrue, connect('volunteerConnect')),
  }),
];
