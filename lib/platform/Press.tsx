import { useState } from 'react';
// biome-ignore lint/style/noRestrictedImports: the one place that guards it.
import { Pressable, type PressableProps } from 'react-native';
import { belongsToAnother } from './doubleTap.ts';

interface Props extends PressableProps {
  readonly deliberate?: boolean;
}

/** Whatever takes a press, but for the second half of a double tap on something else. */
export function Press({ onPress, deliberate, ...props }: Props) {
  const [control] = useState(() => ({}));
  // A press of the browser's keyboard has no native event.
  return <Pressable {...props} onPress={event => !belongsToAnother(control, event.nativeEvent ?? {}, deliberate) && onPress?.(event)} />;
}
