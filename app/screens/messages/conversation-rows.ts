import { open } from '../../builders/actions.ts';
import { icon } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { column, divider, label, orElse, pressable, round, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { type RecordOf, user, type Words } from '../../builders/sources.ts';
import type { Asset } from '../../registry/assets.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

type Conversation = RecordOf<'Conversations'>;
export const nameOf = ({ FirstName, LastName }: RecordOf<'Users'>) => [FirstName, '\u00a0', LastName];

interface PartnerLook {
  /** Stands there while somebody has no picture. */
  readonly photo?: Asset;
  /** Follows the name. */
  readonly more?: readonly (string | Words)[];
}
/** Those who take part besides the user. */
export const partners = (conversation: Conversation, { photo = 'noPicture', more = [] }: PartnerLook = {}) =>
  list(conversation.Participants, {
    where: partner => [partner.isNot(user)],
    each: partner => row({ gap: 12, minHeight: 44 }, round(orElse(partner.ProfilePicture, photo), 30), label([...nameOf(partner), ...more], {}, { flex: 1 })),
  });

/** Nobody has read it since something happened there last. */
const isNew = ({ ConversationReads, LastActivity }: Conversation) =>
  ConversationReads.where(read => [read.Reader.is(user), read.CreatedAt.after(LastActivity)]).count.is(0);

/** The user's conversations, those first that began last. */
export const conversationRows = (to: ScreenKey, look?: PartnerLook, right: (conversation: Conversation) => Pieces = () => []) =>
  list(user.Conversations, {
    by: conversation => conversation.CreatedAt,
    newestFirst: true,
    paged: true,
    each: conversation =>
      column(
        { gap: 8 },
        row(
          {},
          pressable(open(to), { flex: 1, minHeight: 44 }, partners(conversation, look)),
          when(isNew(conversation), icon('fiber-new', { label: 'New', onPress: open(to) })),
          right(conversation),
        ),
        divider,
      ),
  });
export const none = when(user.Conversations.count.is(0), label('Currently there are no conversations.\u00a0', { textAlignment: 'center' }));
