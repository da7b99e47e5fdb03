import { objectTypes } from '../../lib/definition/screen.ts';
import { type Actions, flat } from './actions.ts';
import { type Color, colors } from './colors.ts';
import { input } from './inputs.ts';
import { icon, type MaterialArguments, material } from './library.ts';
import { caption, column, divider, label, round, row, section, type TextLook, when } from './objects.ts';
import { type Exactly, type Layout, type Picture, type Piece, type Pieces, Rows } from './pieces.ts';
import {
  all,
  type Flag,
  List,
  Local,
  listItem,
  type Phrase,
  type RecordOf,
  saysSomething,
  type Table,
  Test,
  type Tests,
  typed,
  type Value,
  type Words,
} from './sources.ts';
import { tickBox } from './switches.ts';

/** Which records a list shows. */
export interface Query<T extends Table> {
  readonly where?: (record: RecordOf<T>) => Tests;
  /** Texts of which one has to hold what stands in the search box. */
  readonly search?: (record: RecordOf<T>) => readonly Words[];
  readonly by?: (record: RecordOf<T>) => Value;
  readonly newestFirst?: boolean;
  readonly first?: number;
  /** In pages of 20, as the reader gets there. */
  readonly paged?: boolean;
  /** Asked for again every ten seconds. */
  readonly polled?: boolean;
  /** The page has more than this list. While it is empty, a few small words say so. */
  readonly quiet?: boolean;
  /** Two lists of one table on a screen need names. */
  readonly called?: string;
}

const searchName = 'search';
/** The text that the lists of its screen search for. Another one needs a name, by which a list compares with what is `typed` there. */
export const searchBox = (placeholder = 'Search', called = searchName) =>
  section(
    { backgroundColor: '#fff', borderColor: colors.edge, borderWidth: 1, borderRadius: 4 },
    { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
    icon('search', { iconSize: 20, iconColor: '#bdbdbd' }),
    input(called, { placeholder, borderWidth: 0 }, { flex: 1 }),
  );

/** The records as a component takes them, and what one of them is called inside it. */
export function rowsOf<T extends Table>(from: T | List<T>, { where, search, by, newestFirst, first, paged, polled, called }: Query<T>) {
  let list = from instanceof List ? from : all(from);
  if (where) list = list.where(where);
  if (search) list = list.where(record => search(record).map(text => [text.contains(typed(searchName))]));
  if (by) list = list.by(by, newestFirst ? 'desc' : 'asc');
  if (first) list = list.first(first);
  const name = new Local(called ?? list.table);
  return { name, rows: new Rows(name, list, { paginate: paged, listenForChanges: polled }), record: listItem(list.table, name) };
}

interface ListOptions<T extends Table> extends Query<T> {
  /** Runs once, with a stand-in for the records: what differs between them is a value or a `when`, never an `if`. */
  readonly each: (record: RecordOf<T>) => Pieces;
  readonly tap?: Actions;
  readonly gap?: number;
  /** Side by side, in rows of so many. */
  readonly columns?: number;
  readonly layout?: Layout;
  /** Stands in the place of the rows. */
  readonly empty?: string;
}
/** Stands in the place of rows: in the light, or quietly, as `quiet` of a query has it. */
export const nothing = (title: string, quiet = false) => material('EmptyListWrapper', { title, quiet });

/** There are none yet, or none that a search has asked for. */
function insteadOfRows<T extends Table>({ search, quiet }: Query<T>, empty?: string): Pieces {
  const none = empty ? nothing(empty, quiet) : [];
  if (!search) return none;
  const words = typed(searchName);
  return [when(words.isEmpty, none), when(words.hasValue, nothing('No Results', true))];
}

/** Draws the same objects for each record. */
export function list<T extends Table>(from: T | List<T>, { each, tap, gap = 8, columns = 1, layout, empty, ...query }: ListOptions<T>): Piece {
  const { name, rows, record } = rowsOf(from, query);
  const drawn: Piece = {
    type: objectTypes.LIST,
    called: name.name,
    attributes: { rowMargin: gap, masonry: true, columnCount: columns, ...(columns > 1 && { listType: 'grid' }) },
    layout: columns > 1 ? { marginHorizontal: -gap / 2, ...layout } : layout,
    dataBinding: rows,
    tap,
    children: { type: objectTypes.WRAPPER, layout: columns > 1 ? { paddingHorizontal: gap / 2 } : undefined, children: each(record) },
  };
  const words = flat(insteadOfRows(query, empty));
  // As soon as a colleague's row is there, they go.
  const isEmpty = new Test(rows.list.count, '==', 0, { polled: query.polled });
  return words.length ? column({}, drawn, when(isEmpty, column({}, words))) : drawn;
}

/** Without a text the name stands in the middle of its row. */
const below = (text: Phrase) => (typeof text === 'string' ? caption(text) : when(saysSomething(text), caption(text)));
/** A record in one row: its picture, its name, what else is to know, and one state or icon. The line under it runs to the edge of the page. */
export const recordRow = (image: Value<'image'> | Picture, name: Phrase, more?: Phrase, right: Pieces = [], look: TextLook = { multiline: false }) =>
  row(
    { gap: 12, marginRight: -16 },
    round(image, 40),
    column(
      { flex: 1 },
      row({ gap: 12, minHeight: 59, paddingRight: 16 }, column({ flex: 1, gap: 2, paddingVertical: 8 }, label(name, look), more ? below(more) : []), right),
      divider,
    ),
  );

type Side<S extends 'leftSection' | 'rightSection'> = Omit<NonNullable<MaterialArguments<'SimpleList'>[S]>, 'enabled'>;
interface Line {
  readonly title: Phrase;
  readonly bold?: boolean;
  /** Of the title, on a dark page. */
  readonly color?: Color;
  readonly text?: Phrase;
  /** How many rows title and text may take. One each, unless this says more, and with 0 as many as they need. */
  readonly titleRows?: number;
  readonly textRows?: number;
  readonly picture?: Value<'image'> | Picture;
  readonly onPicture?: Actions;
  /** In place of a picture. */
  readonly left?: Side<'leftSection'>;
  readonly right?: Side<'rightSection'>;
  /** Links and unlinks, or switches a flag, at a tap. */
  readonly toggle?: Flag;
  /** What else runs when the toggle is switched on, and off. */
  readonly onToggle?: { readonly on?: Actions; readonly off?: Actions };
  readonly tap?: Actions;
}
interface SimpleListOptions<T extends Table, L extends Line> extends Query<T> {
  /** Runs once, with a stand-in for the records. */
  readonly each: (record: RecordOf<T>) => Exactly<L, Line>;
  /** Stands above the rows. */
  readonly header?: Phrase;
  /** A search field of its own, which looks through the rows as they are shown. What it says while it is empty. */
  readonly finds?: string;
  /** Stands in the place of the rows, with the button that adds one. */
  readonly empty?: string | readonly [text: string, button: string, ...then: Actions[]];
}
const headerStyle = { fontFamily: '@body', fontSize: 14, fontWeight: '500', color: 'rgba(117, 117, 117, 1)' };

const emptyState = (given: NonNullable<SimpleListOptions<Table, Line>['empty']>, quiet?: boolean) => {
  const [title, buttonText, ...buttonAction] = typeof given === 'string' ? ([given] as const) : given;
  const buttonType = buttonText ? (quiet ? 'outlined' : 'contained') : 'noButton';
  return { title, quiet, textTitleDisplay: 'titleOnly', emptyStateImageStatus: 'noImage', buttonType, buttonText, buttonAction } as const;
};

/** One row with a line or two for each record. */
export function simpleList<T extends Table, L extends Line>(from: T | List<T>, { each, header, finds, empty, ...query }: SimpleListOptions<T, L>) {
  const { rows, record } = rowsOf(from, query);
  const { title, bold, color, text, titleRows = 1, textRows, picture, onPicture, left, right, toggle, onToggle, tap }: Line = each(record);
  const onSwitch = onToggle && { activeActions: onToggle.on, inactiveActions: onToggle.off };
  return material('SimpleList', {
    layout: { marginHorizontal: -16 },
    items: rows,
    onPress: tap,
    firstLine: { text: title, titleLineNum: titleRows, styles: bold || color ? { text: { fontWeight: bold ? '700' : '400', color } } : undefined },
    secondLine: text ? { enabled: true, text, subtitleLineNum: textRows } : undefined,
    leftSection: picture ? { enabled: true, type: 'avatar', image: picture, onPress: onPicture } : left && { enabled: true, type: 'icon', ...left },
    rightSection:
      toggle || onToggle
        ? { enabled: true, iconType: 'toggle', ...tickBox, ...right, input: toggle, ...onSwitch }
        : right && { enabled: true, iconType: 'icon', iconColor: '@primary', ...right },
    listHeader: header ? { enabled: true, header, styles: { header: headerStyle } } : undefined,
    searchBar: finds ? { enabled: true, placeholderText: finds, hasIcon: false } : undefined,
    searched: query.search && typed(searchName),
    listEmptyState: empty ? emptyState(empty, query.quiet) : undefined,
    dividerType: 'inset',
  });
}
