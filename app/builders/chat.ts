import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, create, remove, type Values } from './actions.ts';
import { appBar, arrowBack, foot } from './bars.ts';
import { type Color, colors } from './colors.ts';
import { input } from './inputs.ts';
import { icon } from './library.ts';
import { list } from './lists.ts';
import { caption, column, label, row, section, when } from './objects.ts';
import type { Layout, Pieces } from './pieces.ts';
import { type Screen, screen } from './screen.ts';
import { type List, type Phrase, type RecordOf, today, typed, user } from './sources.ts';

type Message = RecordOf<'Messages'>;

/** A message, under it by whom and when, and beside it what its reader can do. */
export const bubble = (text: Phrase, more: Phrase, right: Pieces = [], backgroundColor: Color = '#fff', layout: Layout = {}) =>
  column(
    { gap: 4, ...layout },
    row(
      {},
      section(
        { backgroundColor, borderRadius: 20, shadow: { y: 2, size: 4, color: 'rgba(0, 0, 0, 0.1)' } },
        { flex: 1, padding: 16 },
        label(text, { fontWeight: '500' }),
      ),
      right,
    ),
    caption(more),
  );
export const bin = (message: Message) => icon('delete-forever', { onPress: remove(message) });

/** Other people's messages stand at the left, one's own at the right in another colour. */
const said = ({ MessageText, Name, CreatedAt, Sender }: Message, ofOwn: Pieces) => [
  when(Sender.isNot(user), bubble(MessageText, [Name, ' - ', CreatedAt.as('relativeDate')], [], '#fff', { marginRight: 20 })),
  when(Sender.is(user), bubble(MessageText, ['Me - ', CreatedAt.as('relativeDate')], ofOwn, '#E3EFEE', { marginLeft: 20 })),
];

const written = typed('message');
/** Whatever kind of message it is, these say what and by whom. */
const signed = { Sender: user, Studio: user.Studio, CreatedDay: today, Name: [user.FirstName, ' ', user.LastName], MessageText: written };

/** An empty message isn't sent. */
const writeBar = (send: Actions, afterwards: Actions) =>
  foot(
    { paddingLeft: 16, paddingRight: 6 },
    input('message', { placeholder: 'Message', borderRadius: 20, borderWidth: 1, borderColor: colors.edge }, { flex: 1 }),
    icon('send', { iconColor: '@text', onPress: [when(written.hasValue, send), afterwards], layout: {} }),
  );

interface Chat {
  readonly title: string;
  /** Who takes part, or reads along. */
  readonly about: Pieces;
  readonly messages: List<'Messages'>;
  /** How a message is drawn, if not as one of a conversation. */
  readonly each?: (message: Message) => Pieces;
  /** What makes a message one of these. Without it people only read. */
  readonly writes?: Values<'Messages'>;
  /** Runs at the end, also when nothing was sent. By then the user may have left, and what was typed is gone. */
  readonly afterwards?: Actions;
  readonly onVisit?: Actions;
}
/** Messages, the newest first, and where one writes another. */
export function chat(key: ScreenKey, { title, about, messages, each, writes, afterwards = [], onVisit }: Chat): Screen {
  const { build } = screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [
      column({ gap: 16 }, about),
      list(messages, {
        by: message => message.CreatedAt,
        newestFirst: true,
        paged: true,
        gap: 16,
        each: each ?? (message => said(message, writes ? bin(message) : [])),
      }),
    ],
    bottom: writes && writeBar(create('Messages', { ...signed, ...writes }), afterwards),
    onVisit,
  }));
  // The phone's keyboard would cover what is being written.
  return { key, build: () => ({ ...build(), keyboardBehavior: 'avoid' }) };
}
