/** How texts are compared: the no-break space is a blank. */
export const spaced = (text: string) => text.replaceAll('\u00a0', ' ');
const lower = (text: string) => spaced(text.toLowerCase());

/** How texts are searched: as people type them. Case and accents don't count either, and phones bend apostrophes. */
export const fold = (text: string) =>
  lower(text)
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replaceAll('\u2019', "'");

/** An emptied input is as good as an untouched one. */
export const isMissing = (value: unknown) => value === undefined || value === null || value === '';

/** It looks for the end first: with each dot anew, a long text would keep everybody else waiting. */
export const isEmail = (text: string) => /^[^\s@]+@(?=[^\s@]+$)[^\s@]+\.[^\s@]+$/.test(text);

/** "9:00", "16:30", "4:30 PM", "4 p.m.", also where a span of time begins with it. */
const TIME = /^([01]?\d|2[0-3])(?::([0-5]\d))?\s?(?:([ap])\.?m\.?)?(?=$|\s*[-–])/;

/**
 * What a text is sorted by, on the device and at the server alike. Times are typed as people like: in the order of their letters 10:00
 * would come before 9:00. The server's indexes hold these texts: whoever changes the rule gives its function there another name.
 */
export function toSortKey(text: string): string {
  const folded = lower(text).trim();
  const [time, hours, minutes, half] = TIME.exec(folded) ?? [];
  if (!time || !(minutes || half)) return folded;
  const hour = half ? (Number(hours) % 12) + (half === 'p' ? 12 : 0) : Number(hours);
  return `${String(hour).padStart(2, '0')}:${minutes ?? '00'}${folded.slice(time.length)}`;
}
