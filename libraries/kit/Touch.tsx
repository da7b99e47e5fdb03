import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Press } from '../../lib/platform/view/Press.tsx';
import { motion, size } from '../tokens.ts';

export interface TouchProps {
  readonly onPress?: () => void;
  readonly role?: 'button' | 'tab' | 'switch' | 'checkbox' | 'option';
  /** For what shows no words. */
  readonly label?: string;
  readonly checked?: boolean;
  readonly selected?: boolean;
  readonly expanded?: boolean;
  readonly busy?: boolean;
  /** Whether it answers to a pointer that rests on it. */
  readonly hover?: boolean;
  /** It does more than to lead elsewhere. */
  readonly changes?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Whatever takes a tap, as often as it comes: with room for a finger, a role, and the keyboard. */
export function Touch({ onPress, role = 'button', label, checked, selected, expanded, busy, hover = true, changes, style, children }: TouchProps) {
  return (
    <Press
      role={role}
      aria-label={label}
      aria-checked={checked}
      aria-selected={selected}
      aria-expanded={expanded}
      aria-busy={busy}
      changes={changes}
      onPress={() => onPress?.()}
      style={({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
        { minWidth: size.touch, minHeight: size.touch, justifyContent: 'center' },
        style,
        pressed ? { opacity: motion.pressed } : hover && hovered && { opacity: motion.hovered },
      ]}
    >
      {children}
    </Press>
  );
}
