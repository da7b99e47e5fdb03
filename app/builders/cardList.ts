import type { Actions } from './actions.ts';
import { material } from './library.ts';
import { type Query, rowsOf } from './lists.ts';
import type { Picture } from './pieces.ts';
import type { List, Phrase, RecordOf, Table, Value } from './sources.ts';

interface Card {
  readonly picture: Value<'image'> | Picture;
  readonly title: Phrase;
  readonly text: Phrase;
  readonly tap?: Actions;
}
interface CardListOptions<T extends Table> extends Query<T> {
  /** Runs once, with a stand-in for the records. */
  readonly each: (record: RecordOf<T>) => Card;
  readonly empty: string;
}
const centred = { styles: { text: { textAlignment: 'center' } } } as const;
/** The picture behind the cards may be dark. */
const sheet = { backgroundColor: '#fff', borderRadius: 10, paddingHorizontal: 16, paddingVertical: 8 } as const;

/** A card with a picture for each record, for the few that people look forward to. */
export function cardList<T extends Table>(from: T | List<T>, { each, empty, ...query }: CardListOptions<T>) {
  const { rows, record } = rowsOf(from, query);
  const { picture: image, title, text, tap } = each(record);
  return material('CardList', {
    layout: { marginHorizontal: -16 },
    items: rows,
    onPress: tap,
    media: { enabled: true, image, shape: 'landscape', position: 'top' },
    title: { enabled: true, text: title, ...centred },
    body: { enabled: true, text, ...centred },
    listEmptyState: { title: empty, textTitleDisplay: 'titleOnly', emptyStateImageStatus: 'noImage', buttonType: 'noButton', styles: { title: sheet } },
  });
}
