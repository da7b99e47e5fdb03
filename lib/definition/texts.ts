/** How texts are compared: the no-break space is a blank. */
export const spaced = (text: string) => text.replaceAll('\u00a0', ' ');
const lower = (text: string) => spaced(text.toLowerCase());

/** Letters and their accents, one after the other. A long text is taken in parts: where it has nothing but accents, to put them all in order would take long. */
const apart = (text: string) => (text.length > 1000 ? text.replace(/.{1,1000}/gs, apart) : text.normalize('NFD'));

/** Letters that no accent was put on, though few keyboards have them. */
const plain: { readonly [letter: string]: string } = { ø: 'o', ł: 'l', đ: 'd', ð: 'd', ı: 'i', ß: 'ss', æ: 'ae', œ: 'oe' };

/** How texts are searched: as people type them. Case and accents don't count either, and phones bend apostrophes. */
export const fold = (text: string) =>
  apart(lower(text))
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[øłđðıßæœ]/g, letter => plain[letter]!)
    .replaceAll('\u2019', "'");

/** An emptied input is as good as an untouched one. */
export const isMissing = (value: unknown) => value === undefined || value === null || value === '';

/** It looks for the end first: with each dot anew, a long text would keep everybody else waiting. */
export const isEmail = (text: string) => /^[^\s@]+@(?=[^\s@]+$)[^\s@]+\.[^\s@]+$/.test(text);

/** "9:00", "16:30", "4:30 PM", "4 p.m.", also where a span of time begins with it. */
const TIME = /^([01]?\d|2[0-3])(?::([0-5]\d))?\s?(?:([ap])\.?m\.?)?(?=$|\s*[-–])/;

/**
 * What a text is sorted by, on the device and at the server alike. Álvarez stands among the As, where people look for her. Times are typed
 * as people like: in the order of their letters 10:00 would come before 9:00. The server's indexes hold these texts: whoever changes the
 * rule counts up `SORTING` there.
 */
export function toSortKey(text: string): string {
  const folded = fold(text).trim();
  const [time, hours, minutes, half] = TIME.exec(folded) ?? [];
  if (!time || !(minutes || half)) return folded;
  const hour = half ? (Number(hours) % 12) + (half === 'p' ? 12 : 0) : Number(hours);
  return `${String(hour).padStart(2, '0')}:${minutes ?? '00'}${folded.slice(time.length)}`;
}
