import { startTransition, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent } from 'react-native';
import type { Id } from '../data/state.ts';
import { type Scroller, ScrollerContext } from './scroller.ts';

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
