import { StyleSheet, Text, View } from 'react-native';
import { normalizeColor } from '../bindings/theme.ts';
import { textStyle } from '../components/styles.ts';
import { useServices } from '../components/useStore.ts';
import { getAuthenticated } from '../data/authSlice.ts';
import { leave } from '../data/firstRoute.ts';
import type { Route } from '../data/routes.ts';
import { Press } from '../platform/view/Press.tsx';
import type { Refusal } from './requests.ts';

const texts: { readonly [refusal in Refusal]: string } = { gone: 'This no longer exists.', barred: 'You have no access to this.' };

/** In place of a screen whose record the server doesn't show: its texts would tell of a record without any values. */
export function Refused({ refusal, route }: { refusal: Refusal; route: Route }) {
  const services = useServices();
  const { branding } = services.getApp();
  const isGuest = !getAuthenticated(services.getStore().getState(), services.getDatasources());
  const look = (color: string, fontSize: number) => textStyle({ color, fontSize, fontFamily: '@body', textAlignment: 'center' }, branding);
  return (
    <View style={[styles.page, { backgroundColor: normalizeColor('@background', branding) }]}>
      <Text role="alert" style={look('@text', 18)}>
        {isGuest && refusal === 'barred' ? 'Please sign in first.' : texts[refusal]}
      </Text>
      <Press role="button" onPress={() => leave(route, services)} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
        <Text style={look('@primary', 16)}>Back</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', alignItems: 'center', padding: 24, gap: 16 },
  button: { minHeight: 44, minWidth: 88, justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
