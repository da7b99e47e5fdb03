import { useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance } from 'react-native';
import type { Scroll } from '../../lib/definition/library.ts';

/** The props of a scroll view and its content, and what the components in it are told of them. */
export function useScroll() {
  const view = useRef<ScrollViewInstance>(null);
  const content = useRef<HostInstance>(null);
  const [at] = useState({ top: 0, height: 0 });
  const [watchers] = useState(() => new Set<() => void>());
  const move = (to: Partial<typeof at>) => {
    Object.assign(at, to);
    for (const watch of watchers) watch();
  };
  const [scroll] = useState<Scroll>({
    get: () => at,
    subscribe: watch => {
      watchers.add(watch);
      return () => void watchers.delete(watch);
    },
    y: one => one.getBoundingClientRect().top - content.current!.getBoundingClientRect().top,
    scrollBy: way => {
      at.top += way;
      view.current?.scrollTo({ y: at.top, animated: false });
    },
  });
  return {
    scroll,
    content,
    view: {
      ref: view,
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => move({ top: nativeEvent.contentOffset.y }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => move({ height: nativeEvent.layout.height }),
    },
  };
}
