import { use } from 'react';
import type { HostInstance } from 'react-native';
import { ScreenContext } from './contexts.ts';
import { ScrollerContext } from './scroller.ts';

/** Room for the bar that lies over the top of a screen. */
const ABOVE = 150;

/** Scrolls the screen to where a view can be seen. */
export function useScrollTo() {
  const scroller = use(ScrollerContext);
  const { scrollTo } = use(ScreenContext);
  return (view: HostInstance | null) => {
    if (scroller && view) scrollTo(Math.max(0, scroller.y(view) - ABOVE));
  };
}
