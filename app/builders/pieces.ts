import type { Actions, Many } from './actions.ts';
import type { Draft, List, Local, Table, Test, Value } from './sources.ts';

/** The compiler lets a function give members that nobody reads: misspelt ones. With this around its result it doesn't. */
export type Exactly<Given extends Known, Known> = Given & { readonly [K in Exclude<keyof Given, keyof Known>]: never };

/** How an object stands among its neighbours, in points. */
export interface Layout {
  readonly flex?: number;
  readonly flexGrow?: number;
  readonly flexShrink?: number;
  readonly flexBasis?: Length;
  readonly flexDirection?: 'row' | 'column';
  readonly flexWrap?: 'wrap';
  readonly alignItems?: 'flex-start' | 'center' | 'flex-end' | 'stretch';
  readonly alignSelf?: 'flex-start' | 'center' | 'flex-end' | 'stretch';
  readonly justifyContent?: 'flex-start' | 'center' | 'flex-end' | 'space-between' | 'space-evenly';
  readonly gap?: number;
  readonly width?: Length;
  readonly height?: Length;
  readonly minWidth?: Length;
  readonly minHeight?: Length;
  readonly maxWidth?: Length;
  readonly aspectRatio?: number;
  readonly margin?: number;
  readonly marginTop?: Length;
  readonly marginBottom?: Length;
  readonly marginLeft?: Length;
  readonly marginRight?: Length;
  readonly marginHorizontal?: number;
  readonly marginVertical?: Length;
  readonly padding?: number;
  readonly paddingTop?: number;
  readonly paddingBottom?: number;
  readonly paddingLeft?: number;
  readonly paddingRight?: number;
  readonly paddingHorizontal?: number;
  readonly paddingVertical?: number;
  readonly position?: 'absolute';
  readonly top?: Length;
  readonly bottom?: Length;
  readonly left?: Length;
  readonly right?: Length;
  readonly overflow?: 'hidden';
}
type Length = number | `${number}%` | 'auto';

/** An object of a screen before it has its id. */
export interface Piece {
  readonly type: string;
  /** Tells it from its neighbours. What is typed or picked is kept under this name, so there it must be the only one on its screen. */
  readonly called?: string;
  readonly attributes?: Draft;
  readonly layout?: Layout;
  readonly dataBinding?: Value | Rows | Test;
  readonly tap?: Actions;
  readonly children?: Pieces;
}
export type Pieces = Many<Piece>;

/** The records of a list object, under the name by which its rows are known. */
export class Rows {
  readonly name: Local;
  readonly list: List<Table>;
  readonly options: Draft;
  constructor(name: Local, list: List<Table>, options: Draft = {}) {
    this.name = name;
    this.list = list;
    this.options = options;
  }
}

/** A picture of the app's own, or one from a record with another in its place while it has none. */
export class Picture {
  readonly file: string;
  readonly of?: Value<'image'>;
  constructor(file: string, of?: Value<'image'>) {
    this.file = file;
    this.of = of;
  }
}
