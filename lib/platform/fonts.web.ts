import { loadAsync } from 'expo-font';
import type { Fonts } from './fonts.ts';

/** By then the browser has found in its cache what it has there, in milliseconds. */
const CACHED = 500;
/** A line on which the first ones take longer than this shows words in another typeface meanwhile. */
const PATIENCE = 5000;
const pass = (time: number) => new Promise(resolve => setTimeout(resolve, time));

/** All fonts are there at once on any visit but the first. That one is shown with those that its first screens need, and gets the others after them. */
export async function loadFonts(first: Fonts, others: Fonts): Promise<void> {
  const needed = loadAsync(first);
  const all = needed.finally(() => loadAsync(others));
  await Promise.race([all, Promise.all([needed, pass(CACHED)]), pass(PATIENCE)]);
}
