import { useState } from 'react';
// biome-ignore lint/style/noRestrictedImports: the one place that guards it.
import { type GestureResponderEvent, Pressable, type PressableProps } from 'react-native';
import { belongsToAnother } from './doubleTap.ts';

interface Props extends PressableProps {
  /** It does more than to lead elsewhere. What can be ticked or chosen always does. */
  readonly changes?: boolean;
}
const choices: readonly PressableProps['role'][] = ['checkbox', 'switch', 'option'];

/** Browsers press a button, too, when somebody clicks on a field inside it or types a blank there. */
function isInField({ currentTarget }: GestureResponderEvent) {
  const focused = globalThis.document?.activeElement;
  return focused?.matches('input, textarea, select') === true && (currentTarget as unknown as Node).contains(focused);
}

/** Whatever takes a press, but for the second half of a double tap on something else. */
export function Press({ onPress, role, changes = choices.includes(role), ...props }: Props) {
  const [control] = useState(() => ({ since: performance.now() }));
  return (
    <Pressable
      {...props}
      role={role}
      // A press of the browser's keyboard has no native event.
      onPress={event => !isInField(event) && !belongsToAnother(control, event.nativeEvent ?? {}, changes) && onPress?.(event)}
      onKeyDown={event => {
        const { key, repeat } = event.nativeEvent as { readonly key: string; readonly repeat?: boolean };
        // A key that is held down repeats itself, and would press again, or press what has got the focus meanwhile.
        if (repeat && key === 'Enter') event.preventDefault();
        // On the web only buttons listen to the space bar. What has no role is another way to something inside it.
        if (!role || role === 'button' || key !== ' ') return;
        event.preventDefault();
        if (!props.disabled && !repeat) onPress?.(event as never);
      }}
    />
  );
}
