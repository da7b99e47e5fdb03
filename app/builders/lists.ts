import { objectTypes } from '../../lib/definition/screen.ts';
import type { Actions } from './actions.ts';
import { icon, type MaterialArguments, material } from './library.ts';
import { caption, column, input, label, line, round, row, section } from './objects.ts';
import { type Exactly, type Layout, type Picture, type Piece, type Pieces, Rows } from './pieces.ts';
import { all, type Flag, List, Local, listItem, type Phrase, type Row, type Table, type Tests, typed, type Value, type Words } from './sources.ts';

/** Which records a list shows. */
interface Query<T extends Table> {
  readonly where?: (record: Row<T>) => Tests;
  /** Texts of which one has to hold what stands in the search box. */
  readonly search?: (record: Row<T>) => readonly Words[];
  readonly by?: (record: Row<T>) => Value;
  readonly newestFirst?: boolean;
  readonly first?: number;
  /** In pages of 20, as the reader gets there. */
  readonly paged?: boolean;
  /** Asked for again every ten seconds. */
  readonly polled?: boolean;
  /** Two lists of one table on a screen need names. */
  readonly called?: string;
}

const searchName = 'search';
/** The text that the lists of its screen search for. */
export const searchBox = (placeholder = 'Search') =>
  section(
    { backgroundColor: '#fff', borderColor: '#bdbdbd', borderWidth: 1, borderRadius: 4 },
    { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
    icon('search', { iconSize: 20, iconColor: '#bdbdbd' }),
    input(searchName, { placeholder, borderWidth: 0 }, { flex: 1 }),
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
  readonly row: (record: Row<T>) => Pieces;
  readonly tap?: Actions;
  readonly gap?: number;
  readonly layout?: Layout;
}
/** Draws the same objects for each record. */
export function list<T extends Table>(from: T | List<T>, { row, tap, gap = 8, layout, ...query }: ListOptions<T>): Piece {
  const { name, rows, record } = rowsOf(from, query);
  return {
    type: objectTypes.LIST,
    called: name.name,
    attributes: { rowMargin: gap, masonry: true, columnCount: 1 },
    layout,
    dataBinding: rows,
    tap,
    children: { type: objectTypes.WRAPPER, children: row(record) },
  };
}

/** A record in one row: its picture, its name, what else is to know, and one state or icon. The line under it runs to the edge of the page. */
export const record = (image: Value<'image'> | Picture, name: Phrase, more?: Phrase, right: Pieces = []) =>
  row(
    { gap: 12, marginRight: -16 },
    round(image, 40),
    column(
      { flex: 1 },
      row(
        { gap: 12, minHeight: 59, paddingRight: 16 },
        column({ flex: 1, gap: 2, paddingVertical: 8 }, label(name, { multiline: false }), more ? caption(more) : []),
        right,
      ),
      line,
    ),
  );

interface Line {
  readonly title: Phrase;
  readonly text?: Phrase;
  readonly picture?: Value<'image'> | Picture;
  readonly onPicture?: Actions;
  readonly right?: Omit<NonNullable<MaterialArguments<'SimpleList'>['rightSection']>, 'enabled'>;
  /** Links and unlinks, or switches a flag, at a tap. */
  readonly toggle?: Flag;
  readonly tap?: Actions;
}
interface SimpleListOptions<T extends Table, L extends Line> extends Query<T> {
  readonly line: (record: Row<T>) => Exactly<L, Line>;
  /** Stands above the rows. */
  readonly header?: Phrase;
  /** Stands in their place. */
  readonly empty?: string;
}
const headerStyle = { fontFamily: '@body', fontSize: 14, fontWeight: '500', color: 'rgba(117, 117, 117, 1)' };
const toggled = {
  iconType: 'toggle',
  activeIcon: 'check-box',
  inactiveIcon: 'check-box-outline-blank',
  activeColor: '@primary',
  inactiveColor: '@primary',
} as const;

/** One row with a line or two for each record. */
export function simpleList<T extends Table, L extends Line>(from: T | List<T>, { line, header, empty, ...query }: SimpleListOptions<T, L>) {
  const { rows, record } = rowsOf(from, query);
  const { title, text, picture, onPicture, right, toggle, tap }: Line = line(record);
  return material('SimpleList', {
    layout: { marginHorizontal: -16 },
    items: rows,
    onPress: tap,
    firstLine: { text: title, titleLineNum: 1 },
    secondLine: text ? { enabled: true, text } : undefined,
    leftSection: picture && { enabled: true, type: 'avatar', image: picture, onPress: onPicture },
    rightSection: toggle ? { enabled: true, ...toggled, input: toggle } : right && { enabled: true, iconType: 'icon', iconColor: '@primary', ...right },
    listHeader: header ? { enabled: true, header, styles: { header: headerStyle } } : undefined,
    listEmptyState: empty ? { title: empty, textTitleDisplay: 'titleOnly', buttonType: 'noButton', emptyStateImageStatus: 'noImage' } : undefined,
    dividerType: 'inset',
  });
}
