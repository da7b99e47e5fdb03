import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native';
import { getShadowStyles, normalizeColor, normalizeFontFamily, translateFontWeight } from '../../bindings/theme.ts';
import type { FormButton } from '../../definition/form.ts';
import { useServices } from '../store.ts';

const common: FormButton = { borderColor: '#999', borderRadius: 4, fontSize: 14, fontFamily: '@body', padding: 10 };
export const submitLook: FormButton = { ...common, text: 'SAVE', backgroundColor: '#6200ee', color: '#fff', borderWidth: 0, fontWeight: 400 };
export const secondaryLook: FormButton = { ...common, backgroundColor: '@background', color: '@text', borderWidth: 1, fontWeight: '500' };

interface Props {
  readonly look: FormButton;
  /** Something is under way, and the button says so. */
  readonly busy: boolean;
  readonly disabled: boolean;
  readonly onPress: () => void;
}

export function Button({ look, busy, disabled, onPress }: Props) {
  const { branding } = useServices().getApp();
  const { text, backgroundColor, color, borderColor, borderWidth, borderRadius, fontSize = 14, fontWeight, fontFamily, padding = 10, shadow } = look;
  const box = {
    ...getShadowStyles(shadow),
    backgroundColor: normalizeColor(backgroundColor, branding),
    borderColor: normalizeColor(borderColor, branding),
    borderWidth,
    borderRadius,
    minHeight: fontSize * 1.4 + 2 * padding,
  };
  const words = {
    color: normalizeColor(color, branding),
    fontSize,
    fontFamily: normalizeFontFamily(fontFamily, branding, { fontWeight }),
    fontWeight: translateFontWeight(fontWeight, fontFamily, branding),
  };
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={disabled || busy}
      onPress={onPress}
      style={({ pressed }) => [styles.button, box, (busy || pressed) && styles.faded]}
    >
      <Text style={[styles.text, words]}>{text}</Text>
      {busy && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 35, justifyContent: 'center' },
  text: { textAlign: 'center' },
  faded: { opacity: 0.5 },
});
