import { PortalHost } from '@rn-primitives/portal';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ServicesContext, useValue } from '../components/store.ts';
import type { Read } from '../data/remember.ts';
import type { Services } from '../data/services.ts';
import { Navigator } from '../navigation/Navigator.tsx';
import { AlertHost } from '../platform/AlertHost';
import { Loading } from './Loading.tsx';
import { NotificationBanner } from './NotificationBanner.tsx';
import { Toast } from './Toast.tsx';

/** Everything on the screen: the app's own screens, and above them what may show on any of them. */
export const Runner = ({ services }: { services: Services }) => (
  <SafeAreaProvider>
    <ServicesContext value={services}>
      <View style={styles.root}>
        <Opened />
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
  </SafeAreaProvider>
);

const isOpen = (read: Read) => read(state => state.routes.length > 0);
const Opened = () => (useValue(isOpen) ? <Navigator /> : <Loading />);

const styles = StyleSheet.create({
  root: { flex: 1, backgroundColor: '#eee' },
  banner: { position: 'absolute', top: 0, left: 0, right: 0, paddingHorizontal: 8, pointerEvents: 'box-none' },
  toast: { position: 'absolute', bottom: 12, left: 0, right: 0, pointerEvents: 'box-none' },
});
