import { createContext, createRef, startTransition, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import type { Id } from '../data/state.ts';
import type { Scroll } from '../definition/library.ts';

/** To the end of what has been loaded. */
const CLOSE = 20;

/** The scroll view around a list. */
export class Scroller implements Scroll {
  readonly view = createRef<ScrollViewInstance>();
  readonly content = createRef<HostInstance>();
  readonly watchers = new Set<() => void>();
  readonly at = { top: 0, height: 0, end: 0 };
  /** How far lists have moved the view to hold their place. Places are counted from there: of two lists, one in the other, only one then moves it. */
  private held = 0;

  moved(to: Partial<Scroller['at']>) {
    Object.assign(this.at, to);
    for (const watch of this.watchers) watch();
  }
  subscribe(watch: () => void) {
    this.watchers.add(watch);
    return () => void this.watchers.delete(watch);
  }
  isAtEnd() {
    const { top, height, end } = this.at;
    return top + height >= end - CLOSE;
  }
  get() {
    return { top: this.at.top - this.held, height: this.at.height };
  }
  /** Where a view stands in the content, however far that is scrolled. */
  y(view: { getBoundingClientRect(): { readonly top: number } }) {
    return view.getBoundingClientRect().top - this.content.current!.getBoundingClientRect().top - this.held;
  }
  scrollBy(way: number) {
    this.held += way;
    this.at.top += way;
    this.view.current?.scrollTo({ y: this.at.top, animated: false });
  }
}
/** Absent where nothing scrolls. */
export const ScrollerContext = createContext<Scroller | undefined>(undefined);

const FEW = 12;

/** The rows within one screen of the view. The others keep their place: as high as they were, or as rows are on average. */
export function useNear(ids: readonly Id[]) {
  const scroller = use(ScrollerContext);
  const frame = useRef<HostInstance>(null);
  const edge = useRef<{ row: HostInstance; y: number }>(undefined);
  const [rows] = useState(() => new Map<Id, HostInstance>());
  const [heights] = useState(() => new Map<Id, number>());
  const [[first, last], show] = useState<readonly [number, number]>([0, scroller ? FEW : Number.POSITIVE_INFINITY]);

  const average = [...heights.values()].reduce((sum, height) => sum + height, 0) / heights.size || 50;
  const heightOf = (some: readonly Id[]) => some.reduce<number>((sum, id) => sum + (heights.get(id) ?? average), 0);

  /** The first row that begins in the view, found in a few steps: a scroll asks for it at every frame. */
  const firstBelow = (top: number, scroller: Scroller) => {
    let [from, to] = [first, Math.min(last, ids.length)];
    while (from < to) {
      const middle = (from + to) >> 1;
      const row = rows.get(ids[middle]!);
      if (row && scroller.y(row) >= top) to = middle;
      else from = middle + 1;
    }
    return rows.get(ids[from]!);
  };
  /** The row at the top edge stays there, whatever comes, goes or grows above it. */
  const hold = () => {
    if (!scroller || !frame.current) return;
    const { row, y = 0 } = edge.current ?? {};
    if (row?.isConnected && scroller.y(row) !== y) scroller.scrollBy(scroller.y(row) - y);
    const { top } = scroller.get();
    const next = scroller.at.top && scroller.y(frame.current) < top ? firstBelow(top, scroller) : undefined;
    edge.current = next && { row: next, y: scroller.y(next) };
  };
  const look = useEffectEvent(() => {
    if (!scroller || !frame.current) return;
    hold();
    const { top, height } = scroller.get();
    let bottom = scroller.y(frame.current);
    let [from, to] = [0, 0];
    for (; to < ids.length && bottom < top + 2 * height; to++) {
      bottom += heightOf([ids[to]!]);
      if (bottom < top - height) from = to;
    }
    from -= from % 4; // In steps, so that not every frame of a scroll draws.
    to = Math.max(FEW, to + 4 - (to % 4));
    // There is a screen's time to draw them in, between the frames of the scroll.
    if (from !== first || to !== last) startTransition(() => show([from, to]));
  });
  useLayoutEffect(hold);
  useEffect(() => {
    look();
    return scroller?.subscribe(look);
  }, [scroller, ids]);

  const row = (id: Id) => ({
    ref: (view: HostInstance | null) => void (view ? rows.set(id, view) : rows.delete(id)),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => void heights.set(id, nativeEvent.layout.height),
  });
  return { frame, row, first, last, above: heightOf(ids.slice(0, first)), below: heightOf(ids.slice(last)) };
}
