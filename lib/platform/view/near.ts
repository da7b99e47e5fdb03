import { startTransition, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent } from 'react-native';
import type { Scroll } from '../../definition/library.ts';

type Key = string | number;
const FEW = 12;
/** Phones add places up with small errors, and a fling ends as soon as the app scrolls. In points. */
const ROUNDING = 0.5;

/**
 * The rows within one screen's height of the view. In place of the others stands an empty box of their height, or of the average height of a row.
 * Without a scrolling view around the list it is all rows.
 */
export function useNear(keys: readonly Key[], scroll?: Scroll) {
  const frame = useRef<HostInstance>(null);
  const edge = useRef<{ readonly row: HostInstance; readonly y: number }>(undefined);
  const [rows] = useState(() => new Map<Key, HostInstance>());
  const [heights] = useState(() => new Map(scroll?.heights.get(keys[0]!)));
  const [[first, last], show] = useState<readonly [number, number]>([0, scroll ? FEW : Number.POSITIVE_INFINITY]);

  const average = [...heights.values()].reduce((sum, height) => sum + height, 0) / heights.size || 50;
  const heightOf = (some: readonly Key[]) => some.reduce<number>((sum, key) => sum + (heights.get(key) ?? average), 0);

  /** The first row that begins in the view, found in a few steps: a scroll asks for it at every frame. */
  const firstBelow = (top: number, scroll: Scroll) => {
    let [from, to] = [first, Math.min(last, keys.length)];
    while (from < to) {
      const middle = (from + to) >> 1;
      const row = rows.get(keys[middle]!);
      if (row && scroll.y(row) >= top) to = middle;
      else from = middle + 1;
    }
    return rows.get(keys[from]!);
  };
  /** The row at the top edge of the view stays there, whatever comes, goes or grows above it. */
  const hold = () => {
    if (!scroll || !frame.current) return;
    const { row, y = 0 } = edge.current ?? {};
    const moved = row?.isConnected ? scroll.y(row) - y : 0;
    if (Math.abs(moved) > ROUNDING) scroll.scrollBy(moved);
    const { top } = scroll.get();
    // At the top there is nothing to hold, and at first nothing to measure by.
    const next = top && scroll.y(frame.current) < top ? firstBelow(top, scroll) : undefined;
    edge.current = next && { row: next, y: scroll.y(next) };
  };
  const look = useEffectEvent(() => {
    if (!scroll || !frame.current) return;
    hold();
    const { top, height } = scroll.get();
    let bottom = scroll.y(frame.current);
    let [from, to] = [0, 0];
    for (; to < keys.length && bottom < top + 2 * height; to++) {
      bottom += heightOf([keys[to]!]);
      if (bottom < top - height) from = to;
    }
    from -= from % 4; // In steps, so that not every frame of a scroll draws.
    to = Math.max(FEW, to + 4 - (to % 4));
    // There is a screen's time to draw them in, between the frames of the scroll. Others may still be on their way: those are compared.
    startTransition(() => show(next => (next[0] === from && next[1] === to ? next : [from, to])));
  });
  useLayoutEffect(hold);
  const before = useRef(keys);
  /** On a slow line a ticked row leaves its list seconds later, and one that a colleague has changed at any time. */
  useLayoutEffect(() => {
    const at = keys.findIndex((key, i) => key !== before.current[i]);
    const isCut = at < 0 && keys.length < before.current.length;
    before.current = keys;
    const row = rows.get(keys[at]!);
    if (row) scroll?.cover(row.getBoundingClientRect().top);
    if (isCut) scroll?.cover(frame.current!.getBoundingClientRect().bottom);
  }, [scroll, rows, keys]);
  useEffect(() => {
    look();
    return scroll?.subscribe(look);
  }, [scroll, keys]);
  // Whoever comes back to the screen finds a long list as high as they left it.
  const leave = useEffectEvent(() => void (keys.length > FEW && scroll?.heights.set(keys[0]!, heights)));
  useEffect(() => leave, []);

  /** For the view of a row. The same function as long as the list is there. */
  const [row] = useState(() => (key: Key) => ({
    ref: (view: HostInstance | null) => void (view ? rows.set(key, view) : rows.delete(key)),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => void heights.set(key, nativeEvent.layout.height),
  }));
  return { frame, row, first, last, above: heightOf(keys.slice(0, first)), below: heightOf(keys.slice(last)) };
}
