import Constants from 'expo-constants';

/** In development the studio server runs beside the one that serves the bundle. */
export const getHost = () => `http://${Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost'}:${process.env.EXPO_PUBLIC_SERVER_PORT ?? 3000}`;
