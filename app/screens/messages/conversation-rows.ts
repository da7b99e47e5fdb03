import { open } from '../../builders/actions.ts';
import { icon } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { label, orElse, pressable, round, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { type RecordOf, user, type Words } from '../../builders/sources.ts';
import type { Asset } from '../../registry/assets.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { lined } from './lined.ts';

type Conversation = RecordOf<'Conversations'>;

interface PartnerLook {
  /** Stands there while somebody has no picture. */
  readonly photo?: Asset;
  /** Follows the name. */
  readonly more?: readonly (string | Words)[];
}
/** Those who take part besides the user. Once their accounts are gone, the title still says with whom it was. */
export function partners({ Participants, ConversationTitle }: Conversation, { photo = 'noPicture', more = [] }: PartnerLook = {}) {
  const others = Participants.where(partner => [partner.isNot(user)]);
  return [
    list(others, {
      each: partner =>
        row(
          { gap: 12, minHeight: 44 },
          round(orElse(partner.ProfilePicture, photo), 30),
          label([...nameOf(partner), ...more], { multiline: false }, { flex: 1 }),
        ),
    }),
    when(others.count.is(0), label(ConversationTitle)),
  ];
}

/** The user hasn't read it since something happened there last. */
const isNew = ({ ConversationReads, LastActivity }: Conversation) =>
  ConversationReads.where(read => [read.Reader.is(user), read.CreatedAt.after(LastActivity)]).count.is(0);

/** The user's conversations, those first that began last. */
export const conversationRows = (to: ScreenKey, look?: PartnerLook, right: (conversation: Conversation) => Pieces = () => []) =>
  list(user.Conversations, {
    by: conversation => conversation.CreatedAt,
    newestFirst: true,
    paged: true,
    each: conversation =>
      lined(
        pressable(open(to), { flex: 1 }, partners(conversation, look)),
        when(isNew(conversation), icon('fiber-new', { label: 'New', onPress: open(to) })),
        right(conversation),
      ),
  });
export const none = when(user.Conversations.count.is(0), label('Currently there are no conversations.\u00a0', { textAlignment: 'center' }));
