import { size } from '../../libraries/tokens.ts';
import type { ScreenKey } from '../registry/screen-keys.ts';
import { appBar, arrowBack, type BarIcon } from './bars.ts';
import { colors } from './colors.ts';
import { searchBox } from './lists.ts';
import { caption, column, label, orElse, picture, row, section, when } from './objects.ts';
import type { Piece, Pieces } from './pieces.ts';
import { screen } from './screen.ts';
import { type Amount, given, type List, type Phrase, type Table } from './sources.ts';

const event = given('Events');

/** How many an event has of something: "8 dances added". */
export const added = <T extends Table>(list: List<T>, one: string, many: string) => list.counted(`${one}\u00a0added`, `${many}\u00a0added`);

/** What stands in the place of the count while there are none. */
type None = readonly [number: Amount, text: string];
const either = (count: Phrase, [number, text]: None) => [when(number.over(0), caption(count)), when(number.is(0), caption(text))];

interface Head {
  readonly count?: Phrase;
  readonly none?: None;
  /** Stands beside the event's name. */
  readonly badge?: Pieces;
}
const about = ({ count, none, badge = [] }: Head) =>
  row(
    { gap: 12 },
    picture(orElse(event.CoverPhoto, 'noCover'), { width: 80, height: 45 }, { borderRadius: 8 }),
    column({ flex: 1, gap: 2 }, label(event.NameOfEvent, { fontWeight: '600' }), count ? (none ? either(count, none) : caption(count)) : []),
    badge,
  );
const band = (...pieces: Pieces[]) =>
  section(
    { backgroundColor: colors.wash },
    {},
    column({ width: '100%', maxWidth: size.page, alignSelf: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 }, ...pieces),
  );
/** As high as a search box. */
const gap = column({ height: 47 });

interface EventListOptions extends Head {
  readonly title: string;
  readonly left?: BarIcon;
  readonly right?: BarIcon;
  /** What the search box says while it is empty. Without it there is none. */
  readonly search?: string;
  /** The event may change while the page is open. */
  readonly follows?: boolean;
  readonly body: () => Pieces;
}
/** A list about an event. Its head, and the search box, stay in their place while the rows scroll. */
export const eventList = (key: ScreenKey, { title, left = arrowBack, right, search, follows, body, ...head }: EventListOptions) =>
  screen(key, () => {
    const room: Piece = band(about(head), search ? gap : []);
    return {
      top: column({}, appBar(title, left, right), band(about(head), search ? searchBox(search) : [])),
      follows: follows ? event : undefined,
      // The page begins with an unseen copy of the head: however many lines that takes, no row lies beneath it.
      body: [{ ...room, attributes: { ...room.attributes, hidden: true }, layout: { marginTop: -16, marginHorizontal: -16 } }, body()],
    };
  });
