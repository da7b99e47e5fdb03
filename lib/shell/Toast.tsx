import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';
import { textStyle } from '../components/styles.ts';
import { useServices, useStore, useValue } from '../components/useStore.ts';
import type { Read } from '../data/remember.ts';
import { getCurrentToast, removeToast } from '../data/toasts.ts';
import { Press } from '../platform/view/Press.tsx';
import { wrap } from '../platform/view/wrap.ts';

const look = { fontFamily: '@body', fontSize: 14, color: '#eee' };
const current = (read: Read) => read(getCurrentToast);

/** One message near the bottom of the window. It goes by itself, sooner after a tap. */
export function Toast() {
  const { dispatch } = useStore();
  const toast = useValue(current);
  const { branding } = useServices().getApp();
  const [opacity] = useState(() => new Animated.Value(0));
  const fade = (toValue: number, duration: number, delay = 0) => Animated.timing(opacity, { toValue, duration, delay, useNativeDriver: Platform.OS !== 'web' });
  const run = (animation: Animated.CompositeAnimation) => animation.start(({ finished }) => finished && dispatch(removeToast()));

  useEffect(() => {
    // The wait belongs to the fade: a tap or the next message ends it too, and isn't cut short when it is over.
    if (toast) run(Animated.sequence([fade(1, 500), fade(0, 500, 5000)]));
    else opacity.stopAnimation();
  }, [toast]);

  // A live region has to be there before its text, or it isn't read out.
  return (
    <View role="status" aria-live="polite">
      {toast && (
        <Animated.View style={{ opacity }}>
          <Press accessible={false} tabIndex={-1} onPress={() => run(fade(0, 250))} style={styles.strip}>
            <MaterialIcons name="error-outline" size={28} color="#eee" style={styles.icon} />
            <Text style={[textStyle(look, branding), wrap, styles.text]}>{toast.body}</Text>
          </Press>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', margin: 12, padding: 8, borderRadius: 6, backgroundColor: '#333' },
  icon: { margin: 6 },
  text: { margin: 6, marginLeft: 3, flexShrink: 1 },
});
