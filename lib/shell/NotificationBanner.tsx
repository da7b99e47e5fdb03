import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalizeColor, normalizeFontFamily } from '../bindings/theme.ts';
import { useServices, useStore, useValue } from '../components/useStore.ts';
import { hideNotification } from '../data/notifications.ts';
import type { Read } from '../data/remember.ts';
import { openNotification } from '../navigation/pushes.ts';
import { Press } from '../platform/view/Press.tsx';

const SHOWN = 8000;
const current = (read: Read) => read(state => state.notifications.banner);

/** A notification that came while the app is open. It leaves by itself; a tap opens its screen. */
export function NotificationBanner() {
  const { dispatch } = useStore();
  const { branding } = useServices().getApp();
  const { top } = useSafeAreaInsets();
  const banner = useValue(current);
  useEffect(() => {
    if (!banner) return;
    // From when it came: one that the app was closed with is no news at the next start.
    const timer = setTimeout(() => dispatch(hideNotification()), banner.id + SHOWN - Date.now());
    return () => clearTimeout(timer);
  }, [banner, dispatch]);

  const open = () => {
    dispatch(hideNotification());
    if (banner?.route) dispatch(openNotification(banner.route));
  };
  const words = { color: normalizeColor('@text', branding), fontFamily: normalizeFontFamily('@body', branding) };
  return (
    <View role="status" aria-live="polite" style={styles.edge}>
      {banner && (
        <Press
          role="button"
          onPress={open}
          style={({ pressed }) => [styles.card, { marginTop: top + 8, backgroundColor: normalizeColor('@background', branding) }, pressed && styles.pressed]}
        >
          <Text numberOfLines={1} style={[words, styles.title]}>
            {banner.title}
          </Text>
          <Text numberOfLines={2} style={[words, styles.body]}>
            {banner.body}
          </Text>
        </Press>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { pointerEvents: 'box-none', alignItems: 'center' },
  card: { width: '100%', maxWidth: 480, minHeight: 60, padding: 12, borderRadius: 10, boxShadow: '0px 8px 28px rgba(0, 0, 0, 0.28)' },
  title: { fontSize: 14, lineHeight: 20, fontWeight: 'bold' },
  body: { fontSize: 14, lineHeight: 20 },
  pressed: { opacity: 0.7 },
});
