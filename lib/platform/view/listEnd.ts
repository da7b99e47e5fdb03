import { useEffect, useEffectEvent, useRef } from 'react';
import type { HostInstance } from 'react-native';
import type { Scroll } from '../../definition/library.ts';

/** For the view under the last row of a list: asks for more rows as long as that view can be seen. Without `loadMore` there is nothing to ask for. */
export function useListEnd(scroll: Scroll | undefined, loadMore?: () => void) {
  const end = useRef<HostInstance>(null);
  const fill = useEffectEvent(() => {
    if (!scroll || !loadMore || !end.current) return;
    const { top, height } = scroll.get();
    if (scroll.y(end.current) < top + height) loadMore();
  });
  useEffect(fill);
  useEffect(() => scroll?.subscribe(fill), [scroll]);
  return end;
}
