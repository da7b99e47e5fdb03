import { PortalHost } from '@rn-primitives/portal';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context';
import { ServicesContext, useValue } from '../components/useStore.ts';
import type { Read } from '../data/remember.ts';
import type { Services } from '../data/services.ts';
import { Navigator } from '../navigation/Navigator.tsx';
import { AlertHost } from '../platform/view/AlertHost';
import { Loading } from './Loading.tsx';
import { NotificationBanner } from './NotificationBanner.tsx';
import { Toast } from './Toast.tsx';

/** What a program around the runtime may set. */
export interface Look {
  /** In place of the device's own. */
  readonly layoutGuides?: { readonly top: number; readonly bottom: number };
  readonly marginBottom?: number;
  /** "android": screens rise a little while they fade in. Else as the platform does it. */
  readonly transitionStyle?: string;
}

/** Everything on the screen: the app's own screens, and above them what may show on any of them. */
export const Runner = ({ services, layoutGuides, marginBottom, transitionStyle }: Look & { services: Services }) => (
  <Guides fixed={layoutGuides}>
    <ServicesContext value={services}>
      <View style={[styles.root, { marginBottom }]}>
        <Opened transitionStyle={transitionStyle} />
        <View style={styles.banner}>
          <NotificationBanner />
        </View>
        <View style={styles.toast}>
          <Toast />
        </View>
        <PortalHost />
        <AlertHost branding={services.getApp().branding} />
      </View>
    </ServicesContext>
  </Guides>
);

const Guides = ({ fixed, children }: { fixed: Look['layoutGuides']; children: ReactNode }) => (
  <SafeAreaProvider>{fixed ? <SafeAreaInsetsContext value={{ left: 0, right: 0, ...fixed }}>{children}</SafeAreaInsetsContext> : children}</SafeAreaProvider>
);

const isOpen = (read: Read) => read(state => state.routes.length > 0);
const Opened = (look: { transitionStyle?: string }) => (useValue(isOpen) ? <Navigator {...look} /> : <Loading />);

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: '#eee' },
  // Beside it the icons of a screen's bar stay free.
  banner: { position: 'absolute', top: 0, left: 0, right: 0, paddingHorizontal: 56, pointerEvents: 'box-none' },
  toast: { position: 'absolute', bottom: 12, left: 0, right: 0, pointerEvents: 'box-none' },
});
