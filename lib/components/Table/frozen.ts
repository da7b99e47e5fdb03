import { useState } from 'react';
import { Animated } from 'react-native';

/** Keeps a column in its place while the others scroll sideways: it moves along with them. */
export function useFrozen() {
  const [frozen] = useState(() => {
    const x = new Animated.Value(0);
    const onScroll = Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: true });
    return { onScroll, style: { zIndex: 1, transform: [{ translateX: x }] } };
  });
  return frozen;
}
