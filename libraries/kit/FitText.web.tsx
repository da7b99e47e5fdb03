import { type ComponentProps, type Ref, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { LEAST, oneLine, Text } from './Text.tsx';
import { typeface } from './typeface.ts';

/** One line whose letters get smaller before it is cut. Browsers don't do that: it is measured before anybody sees it. */
export function FitText({ kind, style: given, ...props }: ComponentProps<typeof Text>) {
  const line = useRef<HTMLElement>(null);
  const { fontSize = LEAST } = typeface(kind, StyleSheet.flatten(given));
  const fit = useEffectEvent(() => {
    const { style } = line.current!;
    style.fontSize = `${fontSize}px`;
    const { scrollWidth: width, clientWidth: room } = line.current!;
    if (width <= room) return;
    // In tenths, and a point less than there is: a line that is a hair too wide would be cut.
    const fitting = Math.floor(((room - 1) / width) * fontSize * 10) / 10;
    style.fontSize = `${Math.max(fitting, Math.min(LEAST, fontSize))}px`;
  });
  useLayoutEffect(() => fit());
  useEffect(() => {
    const bar = new ResizeObserver(fit);
    bar.observe(line.current!.parentElement!);
    return () => bar.disconnect();
  }, []);
  return <Text {...props} {...oneLine} ref={line as Ref<never>} kind={kind} style={given} />;
}
