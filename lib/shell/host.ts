import Constants from 'expo-constants';

const PORT = 3000;

/** In development the studio server runs beside the one that serves the bundle. */
export const getHost = () => `http://${Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost'}:${PORT}`;
