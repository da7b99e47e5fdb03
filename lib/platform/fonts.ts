import { type FontSource, loadAsync } from 'expo-font';

export interface Fonts {
  readonly [family: string]: FontSource;
}

/** Settles once texts can be drawn. A phone draws none again for a font that comes later, and has them all in the app. */
export const loadFonts = (first: Fonts, others: Fonts): Promise<void> => loadAsync({ ...first, ...others });
