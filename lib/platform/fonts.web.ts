import { loadAsync } from 'expo-font';
import type { Fonts } from './fonts.ts';

/** In milliseconds. By then a font that lies in the browser's cache is there. */
const CACHED = 500;
/** A line on which the first ones take longer than this shows words in another typeface meanwhile. */
const PATIENCE = 5000;
const pass = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** Settles once texts can be drawn. From the second visit on all fonts come from the cache; a first visit waits only for those of its first screens. */
export async function loadFonts(first: Fonts, others: Fonts): Promise<void> {
  const needed = loadAsync(first);
  const all = needed.finally(() => loadAsync(others));
  await Promise.race([all, Promise.all([needed, pass(CACHED)]), pass(PATIENCE)]);
}
