import { open, remove } from '../../builders/actions.ts';
import { appBar, tabBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { centred } from '../../builders/objects.ts';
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
const conversations = (key: ScreenKey, { home, group, start, thread }: Ways, slash: string, photo: Asset) =>
  screen(key, () => ({
    top: appBar('Conversations', ['arrow-back', open(home, 'PUSH', user.Studio)]),
    body: [
      centred('To start a new conversation, click\non one of the icons below.'),
      conversationRows(thread, { photo, more: [slash, ...nameOf(user)] }, conversation => icon('delete-forever', { onPress: remove(conversation) })),
      none,
    ],
    bottom: tabBar(
      [
        ['Group', 'people', open(group)],
        ['Private', 'person-outline', open(start)],
      ],
      { activeColor: '@text' },
    ),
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
