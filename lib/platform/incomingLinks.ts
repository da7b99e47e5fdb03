import { Linking } from 'react-native';

/** The link that the app was opened with. */
export const getLaunchLink = (): Promise<string | null | undefined> => Linking.getInitialURL();

/** Hears of links that are tapped while the app runs. */
export function onLink(hear: (url: string) => void): () => void {
  const listener = Linking.addEventListener('url', ({ url }) => hear(url));
  return () => listener.remove();
}
