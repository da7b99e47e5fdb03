import { objectTypes } from '../../lib/definition/screen.ts';
import { type Asset, assets } from '../registry/assets.ts';
import { Action, type Actions, flat, type Many } from './actions.ts';
import { type Color, colors } from './colors.ts';
import { type Layout, Picture, type Piece, type Pieces } from './pieces.ts';
import type { Phrase, Test, Value } from './sources.ts';

export interface TextLook {
  readonly fontSize?: number;
  readonly fontWeight?: '400' | '500' | '600' | '700';
  readonly fontFamily?: '@body' | '@heading' | 'system';
  readonly color?: Color;
  readonly textAlignment?: 'left' | 'center' | 'right';
  /** False keeps it on one line. */
  readonly multiline?: boolean;
  readonly selectable?: boolean;
}
const wordsOf = (text: Phrase) =>
  [text]
    .flat()
    .filter(part => typeof part === 'string')
    .join(' ');

export const label = (text: Phrase, look?: TextLook, layout?: Layout): Piece => ({
  type: objectTypes.LABEL,
  called: wordsOf(text),
  attributes: { text, fontFamily: '@body', fontSize: 16, color: '@text', ...look },
  layout,
});
export const centred = (text: Phrase, look?: TextLook, layout?: Layout) => label(text, { textAlignment: 'center', ...look }, layout);
/** The name of what a page or a card is about. */
export const headline = (text: Phrase) => centred(text, { fontFamily: '@heading', fontSize: 22, fontWeight: '600' });
/** Begins a part of a page. */
export const heading = (text: Phrase) => label(text, { fontFamily: '@heading', fontWeight: '600' }, { marginTop: 8 });
/** Says what a value is, or when. */
export const caption = (text: Phrase, look?: TextLook) => label(text, { fontSize: 12, color: colors.quiet, ...look });

export interface BoxLook {
  readonly backgroundColor?: Color;
  readonly borderColor?: Color;
  readonly borderWidth?: number;
  readonly borderRadius?: number;
  readonly shadow?: { readonly x?: number; readonly y?: number; readonly size?: number; readonly color?: Color };
}
export const section = ({ shadow, ...look }: BoxLook, layout: Layout, ...children: Pieces[]): Piece => ({
  type: objectTypes.SECTION,
  attributes: { ...look, ...(shadow && { shadow: { enabled: true, x: 0, ...shadow } }) },
  layout,
  children,
});
/** One below the other. */
export const column = (layout: Layout, ...children: Pieces[]): Piece => ({ type: objectTypes.COLUMN, layout, children });
/** Side by side. */
export const row = (layout: Layout, ...children: Pieces[]): Piece => ({ type: objectTypes.ROW, layout: { alignItems: 'center', gap: 8, ...layout }, children });
/** Takes as much room as the largest that ever comes there, in letters of every size. */
export const inRoomOf = (largest: Piece, layout: Layout, ...pieces: Pieces[]) =>
  column(layout, { ...column({}, largest), attributes: { hidden: true } }, column({ position: 'absolute', top: 0, left: 0, right: 0 }, pieces));

/** In one row, all of one width. */
export const sideBySide = (...pieces: Piece[]) =>
  row(
    {},
    pieces.map(piece => ({ ...piece, layout: { ...piece.layout, flex: 1 } })),
  );

/** Between things of a kind. */
export const divider: Piece = { type: objectTypes.LINE, attributes: { borderColor: colors.line, borderWidth: 1 } };
/** Under a row: from where its text begins to the edge of the page. */
export const underline = (indent = 0): Piece => ({ ...divider, layout: { marginLeft: indent, marginRight: -16 } });

/** With another picture in its place while the record has none. */
export const orElse = (of: Value<'image'>, asset: Asset) => new Picture(assets[asset], of);
export const asset = (name: Asset) => new Picture(assets[name]);
interface PictureLook extends BoxLook {
  readonly imageResize?: 'cover' | 'contain';
}
export const picture = (image: Value<'image'> | Picture, layout: Layout, look?: PictureLook): Piece => {
  const shown = image instanceof Picture && !image.of ? { imageType: 'uploaded', filename1x: image.file } : { imageType: 'dynamic', imageBinding: image };
  return { type: objectTypes.IMAGE, attributes: { ...shown, imageResize: 'cover', ...look }, layout };
};
/** For people, classes and things. */
export const round = (image: Value<'image'> | Picture, size: number, look?: PictureLook, layout?: Layout) =>
  picture(image, { width: size, height: size, ...layout }, { borderRadius: size / 2, ...look });

/** A tap anywhere on it runs the actions. */
export const pressable = (actions: Actions, layout: Layout, ...children: Pieces[]): Piece => ({ ...column(layout, ...children), tap: actions });

/** Says these words to whoever hears the page, in place of those that are written on the piece. */
export const spokenAs = (label: Phrase | undefined, piece: Piece): Piece => ({ ...piece, attributes: { ...piece.attributes, label } });

/** Shows objects, or runs actions, only while the test holds. Around another one, both have to. */
export function when(test: Test, ...actions: Actions[]): readonly Action[];
export function when(test: Test, ...pieces: Pieces[]): Piece;
export function when(test: Test, ...things: Many<any>[]): any {
  const all: readonly (Action | Piece)[] = flat(things);
  if (all.every(thing => thing instanceof Action)) return all.map(action => action.when(test));
  const [only, ...others] = all as readonly Piece[];
  if (others.length) return { ...column({ gap: 16 }, all as readonly Piece[]), attributes: { visibility: test } };
  if (!only!.attributes?.visibility) return { ...only, attributes: { ...only!.attributes, visibility: test } };
  // As a data binding a test fails whatever has no value.
  if (holdsForNothing(test)) return { ...column({}, only!), attributes: { visibility: test } };
  // The component of a library heeds one condition only. Hidden inside a box, it would leave that as a gap.
  if (only!.type === objectTypes.LIBRARY_COMPONENT) {
    const { visibility, ...attributes } = only!.attributes;
    return { ...column({}, { ...only!, attributes }), attributes: { visibility }, dataBinding: test };
  }
  if (only!.dataBinding) throw Error(`"${only!.called ?? only!.type}" has no room for one more condition. Put it on a column around it.`);
  return { ...only, dataBinding: test };
}
const holdsForNothing = ({ comparator, comparison }: Test) => comparator === 'false' || comparator === (comparison === undefined ? '==' : '!=');
