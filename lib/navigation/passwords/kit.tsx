import type { ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, TextInput, type TextInputProps, type TextProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { contrastWithBackground, defaultBranding, forgottenPasswordDefaultTextColor, normalizeFontFamily } from '../../bindings/theme.ts';
import { useServices } from '../../components/useStore.ts';
import { Press } from '../../platform/view/Press.tsx';

const useBranding = () => useServices().getApp().branding ?? defaultBranding;

/** A white page with one narrow column. */
export function Page({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  const isWeb = useServices().getApp().primaryPlatform === 'web';
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, isWeb ? styles.centred : { paddingTop: top + 32 }]}
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.column}>{children}</View>
    </ScrollView>
  );
}

export function Words({ style, ...props }: TextProps) {
  const fontFamily = normalizeFontFamily('@body', useBranding());
  return <Text {...props} style={[styles.words, { fontFamily }, style]} />;
}

export function Heading({ children }: { children: string }) {
  const fontFamily = normalizeFontFamily('@heading', useBranding(), { fontWeight: '600' });
  return (
    <Text role="heading" aria-level={1} style={[styles.heading, { fontFamily }]}>
      {children}
    </Text>
  );
}

export function Field({ label, error, ...props }: TextInputProps & { readonly label: string; readonly error: string }) {
  const fontFamily = normalizeFontFamily('@body', useBranding());
  return (
    <View style={styles.field}>
      <Words>{label}</Words>
      <TextInput {...props} aria-label={label} aria-invalid={Boolean(error)} placeholderTextColor="#757575" style={[styles.input, { fontFamily }]} />
      {error ? (
        <Words role="alert" style={styles.error}>
          {error}
        </Words>
      ) : null}
    </View>
  );
}

interface ButtonProps {
  readonly label: string;
  readonly onPress: () => void;
  readonly busy?: boolean;
  readonly plain?: boolean;
}

export function Button({ label, onPress, busy = false, plain }: ButtonProps) {
  const { secondary } = useBranding();
  const color = plain ? forgottenPasswordDefaultTextColor : contrastWithBackground(secondary);
  return (
    <Press
      role="button"
      aria-label={label}
      aria-busy={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.button, !plain && { backgroundColor: secondary }, pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator color="#999999" /> : <Words style={[styles.label, { color }]}>{label}</Words>}
    </Press>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff' },
  content: { flexGrow: 1, padding: 24, alignItems: 'center' },
  centred: { justifyContent: 'center', paddingTop: 0 },
  column: { width: '100%', maxWidth: 480, gap: 16 },
  words: { color: forgottenPasswordDefaultTextColor, fontSize: 16, lineHeight: 22 },
  heading: { color: forgottenPasswordDefaultTextColor, fontSize: 22, lineHeight: 28 },
  field: { gap: 6, marginVertical: 8 },
  input: {
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: '#8a7d83',
    borderRadius: 4,
    fontSize: 16,
    color: forgottenPasswordDefaultTextColor,
  },
  error: { color: '#d52626', fontSize: 14, lineHeight: 20 },
  button: { minHeight: 48, justifyContent: 'center', alignItems: 'center', borderRadius: 4 },
  label: { textTransform: 'uppercase', fontSize: 14, letterSpacing: 0.6 },
  pressed: { opacity: 0.7 },
});
