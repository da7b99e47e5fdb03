import { adding, create, open, type Values } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { orElse } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { ownStudio, type RecordOf, user } from '../../builders/sources.ts';
import type { Asset } from '../../registry/assets.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

interface Start {
  readonly title: string;
  readonly photo: Asset;
  /** Light names on a dark page. */
  readonly dark?: boolean;
  readonly empty: string;
  /** What the conversation with a colleague is called. */
  readonly called: (colleague: RecordOf<'Users'>) => Values<'Conversations'>;
  readonly thread: ScreenKey;
}
/** Each tap starts a new conversation. */
const startChat = (key: ScreenKey, { title, photo, dark, empty, called, thread }: Start) =>
  screen(key, () => ({
    background: dark ? '@primary' : undefined,
    top: appBar(title, arrowBack),
    body: simpleList('Users', {
      where: colleague => [ownStudio(colleague), colleague.IsStaff.isTrue, colleague.IsAdmin.isTrue, colleague.isNot(user)],
      by: colleague => colleague.LastName,
      paged: true,
      finds: 'Search...',
      each: colleague => ({
        title: nameOf(colleague),
        ...(dark && { bold: true, color: '@background', titleRows: 3 }),
        picture: orElse(colleague.ProfilePicture, photo),
        // With the colleague in it from the start: if the connection broke in between, the user would write to nobody. The server adds the user.
        tap: [create('Conversations', { Studio: user.Studio, Participants: adding(colleague), ...called(colleague) }), open(thread)],
      }),
      empty,
    }),
  }));

export const chatStarts = [
  startChat('staffConnect', {
    title: 'Staff Connect',
    photo: 'sign',
    empty: 'No contacts listed at this time.',
    called: colleague => ({ ConversationTitle: [...nameOf(user), '/', ...nameOf(colleague)] }),
    thread: 'privateConversationThread',
  }),
  startChat('startAdminChat', {
    title: 'Private Connect',
    photo: 'noPicture',
    dark: true,
    empty: 'No Staff listed at this time.',
    called: ({ FirstName, LastName, FullName }) => ({ PartnerFirstName: FirstName, PartnerLastName: LastName, ConversationTitle: FullName }),
    thread: 'conversationMessages',
  }),
];
