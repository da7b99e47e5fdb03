import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Keyboard, StyleSheet } from 'react-native';
import { type Path, TOP } from './transitions.ts';

export interface MovingProps {
  readonly path: Path;
  /** The place to be, and the one where it begins. */
  readonly at: number;
  readonly from: number;
  readonly duration: number;
  readonly onArrive: () => void;
  readonly children: ReactNode;
}

/** Moves a screen to its place, from wherever it is. */
export function Moving({ path, at, from, duration, onArrive, children }: MovingProps) {
  const [position] = useState(() => new Animated.Value(from));
  useEffect(() => {
    const move = Animated.timing(position, { toValue: at, duration, easing: Easing.bezier(0.3, 1.06, 0.65, 1), useNativeDriver: true });
    move.start(({ finished }) => finished && onArrive());
  }, [at]);
  // It would lie over the next screen.
  useEffect(() => () => void (at === TOP && Keyboard.dismiss()), [at]);
  const along = (outputRange: readonly number[]) => position.interpolate({ inputRange: [0, 1, 2], outputRange: [...outputRange], extrapolate: 'clamp' });
  const transform = [{ translateX: along(path.translateX) }, { translateY: along(path.translateY) }];
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, { transform, opacity: along(path.opacity) }]}
      pointerEvents={at === TOP ? 'auto' : 'none'}
      aria-hidden={at !== TOP}
    >
      {children}
      <Animated.View style={[styles.shade, { opacity: along(path.shade) }]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.3)', pointerEvents: 'none' } });
