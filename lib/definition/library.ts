import type { LibraryComponentManifest, ManifestChild, ManifestProp, Role, ValueType } from './manifest.ts';
import type { Outcome } from './outcome.ts';

/** Runs an action list. Its arguments are the action's inputs. It never fails. */
export interface Action {
  (...args: readonly unknown[]): Promise<Outcome>;
  /** It does more than to open a screen. */
  readonly changes?: boolean;
}

/** A value that is saved as soon as it changes. */
export interface AutosaveInput<T = unknown> {
  readonly value?: T | null;
  readonly onChange: (value: T) => Promise<Outcome>;
}
/** A value that the screen's actions read like any typed one. */
export interface FormValue<T = unknown> {
  readonly value?: T | null;
  readonly initial?: T | null;
  readonly onChange: (value: T) => Promise<unknown>;
}

/** A bundled image is a number on phones. `standIn` shows if the other can't be had. */
export type Picture = { readonly uri: string; readonly standIn?: Picture } | string | number;

/** What a component is handed for each type of value. */
interface Received {
  text: string;
  number: number;
  boolean: boolean;
  condition: boolean;
  date: string;
  image: Picture | readonly Picture[];
  file: { readonly url: string; readonly filename?: string; readonly size?: number };
  video: { readonly uri: string };
  object: { readonly [member: string]: unknown };
  list: readonly unknown[];
  action: Action | null;
  color: string;
  icon: string;
}
type Types = { [type in ValueType]: unknown };

export interface OnScreen {
  getBoundingClientRect(): { readonly top: number };
}
/** The scrolling in which a component stands. */
export interface Scroll {
  /** Told whenever the view has moved or has another height. */
  readonly subscribe: (listener: () => void) => () => void;
  readonly get: () => { readonly top: number; readonly height: number };
  /** How far below the top of the scrolled content a view stands. */
  readonly y: (view: OnScreen) => number;
  /** Scrolls to where a view can be seen. */
  readonly show: (view: OnScreen) => void;
  readonly scrollBy: (way: number) => void;
  /** Keeps touches for a moment from what stands below this place on the screen, as it has just moved. */
  readonly cover: (from: number) => void;
  /** How high the rows of each long list were when it was last there. Its first row tells a list from others. */
  readonly heights: Map<string | number, ReadonlyMap<string | number, number>>;
}

/** How far the records of a list prop have been fetched. */
export interface LibraryPaging {
  readonly loading: boolean;
  readonly failed: boolean;
  readonly ended: boolean;
  readonly loadMore: () => void;
  readonly retry: () => void;
}

/** What the host hands to every component, whatever its manifest. */
export interface RuntimeProps {
  readonly appId?: string;
  /** The screen has been set up and is on top. */
  readonly active?: boolean;
  readonly topScreen?: boolean;
  readonly authToken?: string | null;
  readonly _fonts?: { readonly body?: string; readonly heading?: string };
  readonly _width?: number;
  readonly _height?: number;
  readonly _getUserValue?: (key: string) => Promise<unknown>;
  readonly _setUserValue?: (key: string, value: unknown) => Promise<unknown>;
  /** Absent in a screen's fixed layout, as `_scroll` is. */
  readonly _setScrollEnabled?: (enabled: boolean) => void;
  readonly _scroll?: Scroll;
  readonly _paging?: LibraryPaging;
  readonly getFlags?: () => { readonly [flag: string]: unknown };
  readonly isResponsiveComponent?: boolean;
  readonly isPreviewer?: boolean;
  readonly _deviceType?: string;
  readonly _screenWidth?: number;
  readonly _screenHeight?: number;
  readonly _layoutGuides?: { readonly top: number; readonly bottom: number };
}

type TextStyle = { readonly [name: string]: any };

type Has<E, R extends Role> = E extends { role: infer Given } ? (R extends (Given extends readonly (infer One)[] ? One : Given) ? true : false) : false;
type ChildrenOf<M extends LibraryComponentManifest> = M extends { childComponents: readonly (infer C extends ManifestChild)[] } ? C : never;
type Of<List extends string, E> = E extends { role: 'listItem'; reference: List } ? E : never;
type Placed<E> = E extends unknown ? (Has<E, 'listItem'> extends true ? never : E) : never;

type Plain<P extends ManifestProp, T extends Types> = P extends { choices: readonly (infer Choice)[] }
  ? Choice
  : P extends { members: readonly (infer Member extends ManifestProp)[] }
    ? { readonly [M in Member as M['name']]?: Plain<M, T> }
    : T[P['type']];
type Value<P extends ManifestProp> =
  Has<P, 'autosaveInput'> extends true
    ? AutosaveInput<Plain<P, Received>>
    : Has<P, 'formValue'> extends true
      ? FormValue<Plain<P, Received>>
      : Plain<P, Received>;
type Styles<P extends ManifestProp> = { readonly styles?: { readonly [S in P as S extends { styles: object } ? S['name'] : never]?: TextStyle } };
type Group<P extends ManifestProp> = { readonly [Q in P as Q['name']]?: Value<Q> } & Styles<P>;

/** One record of a list prop, with what was worked out for it. */
type Item<M extends LibraryComponentManifest, List extends string> = { readonly id: string | number } & {
  readonly [P in Of<List, M['props'][number]> as P['name']]?: Value<P>;
} & { readonly [C in Of<List, ChildrenOf<M>> as C['name']]?: Group<C['props'][number]> };

/** The props of the component that has this manifest. Whatever a screen doesn't set is absent. */
export type PropsOf<M extends LibraryComponentManifest> = RuntimeProps &
  Styles<M['props'][number]> & {
    readonly [P in Placed<M['props'][number]> as P['name']]?: P['type'] extends 'list' ? readonly Item<M, P['name']>[] : Value<P>;
  } & { readonly [C in Placed<ChildrenOf<M>> as C['name']]?: Group<C['props'][number]> } & {
    /** Of a child whose values stand in the records, the styles that they share. */
    readonly [C in Exclude<ChildrenOf<M>, Placed<ChildrenOf<M>>> as C['name']]?: Styles<C['props'][number]>;
  };

/**
 * What a screen's definition may set on an object of this component, each type of value written in the way of `T`:
 * `ArgumentsOf<typeof manifest, { text: Text; action: Actions; … }>`.
 */
export type ArgumentsOf<M extends LibraryComponentManifest, T extends Types> = Styles<M['props'][number]> & {
  readonly [P in M['props'][number] as P['name']]?: Plain<P, T>;
} & { readonly [C in ChildrenOf<M> as C['name']]?: { readonly [P in C['props'][number] as P['name']]?: Plain<P, T> } & Styles<C['props'][number]> };
