import { open, remove } from '../../builders/actions.ts';
import { appBar, tabBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { centred, column } from '../../builders/objects.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import type { Asset } from '../../registry/assets.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { conversationRows, none } from './conversation-rows.ts';

interface Ways {
  readonly home: ScreenKey;
  readonly group: ScreenKey;
  readonly start: ScreenKey;
  readonly thread: ScreenKey;
}
/** Staff also write to all of the staff. Everybody else writes to one of them. */
const starts = ({ group, start }: Pick<Ways, 'group' | 'start'>) => {
  const toOne = ['Private', 'person-outline', open(start)] as const;
  const look = { activeColor: '@text' } as const;
  return column({}, only('staff', tabBar([['Group', 'people', open(group)], toOne], look)), except('staff', tabBar([toOne], look)));
};

const conversations = (key: ScreenKey, { home, thread, ...ways }: Ways, slash: string, photo: Asset) =>
  screen(key, () => ({
    top: appBar('Conversations', ['arrow-back', open(home, 'PUSH', user.Studio)]),
    body: [
      centred('To start a new conversation, click\non one of the icons below.'),
      conversationRows(thread, { photo, more: [slash, ...nameOf(user)] }, conversation => icon('delete-forever', { onPress: remove(conversation) })),
      none,
    ],
    bottom: starts(ways),
  }));

export const conversationLists = [
  conversations(
    'staffConversations',
    { home: 'staffMenu', group: 'staffGroupConnect', start: 'staffConnect', thread: 'privateConversationThread' },
    '/\u00a0',
    'noCover',
  ),
  conversations(
    'adminConversations',
    { home: 'adminHome', group: 'adminGroupConnect', start: 'startAdminChat', thread: 'conversationMessages' },
    '/',
    'noChatPicture',
  ),
];
