import { StyleSheet, Text } from 'react-native';
import type { FormButton } from '../../definition/form.ts';
import { Press } from '../../platform/view/Press.tsx';
import { Wait } from '../../platform/view/Wait.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { Reach } from '../Tap/Reach';
import { useServices } from '../useStore.ts';

const common: FormButton = { borderColor: '#999', borderRadius: 4, fontSize: 14, fontFamily: '@body', padding: 10 };
export const submitLook: FormButton = { ...common, text: 'SAVE', backgroundColor: '#6200ee', color: '#fff', borderWidth: 0, fontWeight: 400 };
export const secondaryLook: FormButton = { ...common, backgroundColor: '@background', color: '@text', borderWidth: 1, fontWeight: '500' };

/** The height that a finger needs. */
const FINGER = 44;

interface Props {
  readonly look: FormButton;
  /** Something is under way, and the button says so. */
  readonly busy: boolean;
  readonly disabled: boolean;
  readonly onPress: () => void;
}

export function Button({ look, busy, disabled, onPress }: Props) {
  const { branding } = useServices().getApp();
  const { text, fontSize = 14, padding = 10 } = look;
  const minHeight = fontSize * 1.4 + 2 * padding;
  const reach = Math.max(0, (FINGER - minHeight) / 2);
  return (
    <Press
      role="button"
      aria-busy={busy}
      disabled={disabled}
      changes
      onPress={onPress}
      hitSlop={reach}
      style={({ pressed }) => [styles.button, boxStyle(look, branding), { minHeight }, (busy || pressed) && styles.faded]}
    >
      <Reach by={reach} />
      <Text style={[styles.text, textStyle(look, branding)]}>{text}</Text>
      {busy && <Wait />}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 35, justifyContent: 'center' },
  text: { textAlign: 'center' },
  faded: { opacity: 0.5 },
});
