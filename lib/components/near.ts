import { createContext, createRef, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, ScrollViewInstance } from 'react-native';
import type { Id } from '../data/state.ts';

/** The scroll view around a list. */
export class Scroller {
  readonly view = createRef<ScrollViewInstance>();
  readonly content = createRef<HostInstance>();
  readonly watchers = new Set<() => void>();
  readonly at = { top: 0, height: 0, end: 0 };

  moved(to: Partial<Scroller['at']>) {
    Object.assign(this.at, to);
    for (const watch of this.watchers) watch();
  }
  scrollBy(way: number) {
    this.at.top += way;
    this.view.current?.scrollTo({ y: this.at.top, animated: false });
  }
  /** Where a view stands in the content, however far that is scrolled. */
  y(view: HostInstance) {
    return view.getBoundingClientRect().top - this.content.current!.getBoundingClientRect().top;
  }
}
export const ScrollerContext = createContext<Scroller>(undefined!);

const FEW = 12;

/** The rows within one screen of the view. The others keep their place: as high as they were, or as rows are on average. */
export function useNear(ids: readonly Id[]) {
  const scroller = use(ScrollerContext);
  const frame = useRef<HostInstance>(null);
  const edge = useRef<{ row: HostInstance; y: number }>(undefined);
  const [rows] = useState(() => new Map<Id, HostInstance>());
  const [heights] = useState(() => new Map<Id, number>());
  const [[first, last], show] = useState<readonly [number, number]>([0, FEW]);

  const average = [...heights.values()].reduce((sum, height) => sum + height, 0) / heights.size || 50;
  const heightOf = (some: readonly Id[]) => some.reduce<number>((sum, id) => sum + (heights.get(id) ?? average), 0);

  /** The row at the top edge stays there, whatever comes, goes or grows above it. */
  const hold = () => {
    const { row, y = 0 } = edge.current ?? {};
    if (row?.isConnected && scroller.y(row) !== y) scroller.scrollBy(scroller.y(row) - y);
    const { top } = scroller.at;
    const next = top && scroller.y(frame.current!) < top ? [...rows.values()].find(row => scroller.y(row) >= top) : undefined;
    edge.current = next && { row: next, y: scroller.y(next) };
  };
  const look = useEffectEvent(() => {
    hold();
    const { top, height } = scroller.at;
    let bottom = scroller.y(frame.current!);
    let [from, to] = [0, 0];
    for (; to < ids.length && bottom < top + 2 * height; to++) {
      bottom += heightOf([ids[to]!]);
      if (bottom < top - height) from = to;
    }
    from -= from % 4; // In steps, so that not every frame of a scroll draws.
    to = Math.max(FEW, to + 4 - (to % 4));
    if (from !== first || to !== last) show([from, to]);
  });
  useLayoutEffect(hold);
  useEffect(() => {
    look();
    scroller.watchers.add(look);
    return () => void scroller.watchers.delete(look);
  }, [scroller, ids]);

  const row = (id: Id) => ({
    ref: (view: HostInstance | null) => void (view ? rows.set(id, view) : rows.delete(id)),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => void heights.set(id, nativeEvent.layout.height),
  });
  return { frame, row, ids: ids.slice(first, last), above: heightOf(ids.slice(0, first)), below: heightOf(ids.slice(last)) };
}
