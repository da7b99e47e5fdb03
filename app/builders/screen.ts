import { objectTypes, type ScreenDefinition } from '../../lib/definition/screen.ts';
import { size } from '../../libraries/tokens.ts';
import { type Asset, assets } from '../registry/assets.ts';
import { type ScreenKey, screens } from '../registry/screen-keys.ts';
import type { Actions } from './actions.ts';
import { assemble } from './assemble.ts';
import { type Color, colors } from './colors.ts';
import { section } from './objects.ts';
import type { Exactly, Layout, Piece, Pieces } from './pieces.ts';
import type { Amount, One, Table } from './sources.ts';

interface Parts {
  /** Stays in its place above the body. */
  readonly top?: Piece;
  readonly body?: Pieces;
  readonly bottom?: Pieces;
  /** The record whose changes by others show while the screen is open, or several of them, and numbers. */
  readonly follows?: One<Table> | readonly (One<Table> | Amount)[];
  /** Runs when the screen opens, and when the user comes back to it. */
  readonly onVisit?: Actions;
  readonly statusBar?: ScreenDefinition['statusBarStyle'];
  readonly background?: Color;
  /** A picture behind everything. */
  readonly backdrop?: Asset;
  /** In place of the page's. Such a screen fills the window, and lies on no canvas. */
  readonly layout?: Layout;
  /** Stays at its end, as a conversation does. */
  readonly fromEnd?: boolean;
}
export interface Screen {
  readonly key: ScreenKey;
  readonly build: () => ScreenDefinition;
}

/** What the status bar and the bar at the top cover of a page, and the one at the bottom. */
const covered = { top: 20 + 56, bottom: 56 };
const page: Layout = { flexGrow: 1, width: '100%', maxWidth: size.page, alignSelf: 'center', gap: 16, padding: 16 };
/** In a window wider than a page, the page lies on canvas. The part to its right is a shadow of the left one: to an object there one could scroll. */
const canvas = section(
  { backgroundColor: colors.wash, shadow: { x: 2000 + size.page, y: 0, size: 0, color: colors.wash } },
  { position: 'absolute', top: 0, bottom: -20, right: '100%', width: 2000 },
);
const spacer: Piece = { type: objectTypes.COLUMN_SPACER, layout: { flex: 1 } };

/** Its parts are put together when it is first opened. */
export const screen = <P extends Parts>(key: ScreenKey, parts: () => Exactly<P, Parts>): Screen => ({
  key,
  build() {
    const [id, name] = screens[key];
    const { top, body, bottom, follows, onVisit, statusBar = 'light', background = '@background', backdrop, layout, fromEnd = false }: Parts = parts();
    const { objects, visit, follow, check, dataBindings, actions } = assemble(key);
    const wrapper = (called: string, layout: Layout, ...children: Pieces[]) => objects({ type: objectTypes.WRAPPER, called, layout, children });
    const bars = { ...(top && { paddingTop: covered.top + 16 }), ...(bottom && { paddingBottom: covered.bottom + 16 }) };
    const trees = {
      body: body ? wrapper('body', { ...page, ...bars, ...layout }, layout ? [] : canvas, body) : [],
      fixed: top || bottom ? wrapper('fixed', { flex: 1 }, top ?? [], spacer, bottom ?? []) : [],
    };
    if (follows) follow([follows].flat());
    const componentActions = onVisit ? visit(id, onVisit) : {};
    check();
    return {
      id,
      name,
      type: 'component',
      layoutVersion: '0.2',
      statusBarStyle: statusBar,
      keyboardBehavior: 'default',
      backgroundColor: background,
      ...(backdrop && { backgroundImage: assets[backdrop] }),
      reverseScroll: fromEnd,
      layout: trees,
      objects: [],
      dataBindings,
      actions,
      componentActions,
      onVisit: onVisit ? { type: 'actionRef', actionId: 'onVisit' } : null,
    };
  },
});
