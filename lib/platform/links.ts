import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';

/** Opens a page without leaving the app, where the phone has a browser for that. */
export const openInApp = async (url: string): Promise<unknown> => openBrowserAsync(url, { dismissButtonStyle: 'done' }).catch(() => Linking.openURL(url));

/** Hands a link to whichever app is there for it. */
export const openInSystem = async (url: string): Promise<unknown> => Linking.openURL(url);
