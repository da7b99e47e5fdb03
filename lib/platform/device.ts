import { Dimensions, Platform } from 'react-native';
import { onConnected } from './connection';
import { exclusively } from './exclusively';
import { getPosition, requestLocationPermission } from './geolocation';
import { isPWA } from './isPWA';
import { getUserLanguageCode } from './language.ts';
import { openInApp, openInSystem } from './links';
import { heedOtherTabs } from './otherTabs';
import { requestPermission } from './pushMessaging';
import { readFile } from './readFile';
import { secrets } from './secrets';
import { share } from './share';
import { storage } from './storage';
import { alert } from './view/alert';

/** All that the data and the actions ask of the phone or the browser. They are handed it, so that tests run without one. */
export const device = {
  platform: Platform.OS as string,
  getWindowSize: () => {
    const { width, height } = Dimensions.get('window');
    return { width, height };
  },
  getLanguage: getUserLanguageCode,
  isPWA,
  storage,
  secrets,
  exclusively,
  heedOtherTabs,
  onConnected,
  alert,
  requestLocationPermission,
  getPosition,
  openInApp,
  openInSystem,
  share,
  readFile,
  requestNotificationPermission: requestPermission,
};
export type Device = typeof device;
