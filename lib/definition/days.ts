/** A date without a time, "2026-05-01", is a day in a calendar: it begins at midnight wherever the device is. */
export const isDateFormatYYYYMMDD = (text: unknown): text is string => typeof text === 'string' && /^\d{4}-\d\d-\d\d$/.test(text);

/** The instant of a date, or the beginning of a day. Nothing for what is no date. */
export function toDate(value: unknown): Date | undefined {
  if (typeof value !== 'string' && typeof value !== 'number') return undefined;
  const date = new Date(isDateFormatYYYYMMDD(value) ? `${value}T00:00` : value);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

const padded = (part: number, length = 2) => String(part).padStart(length, '0');

/** The day on which an instant is for the people around the device: an evening event stays on its day. */
export const toDay = (date: Date) => [padded(date.getFullYear(), 4), padded(date.getMonth() + 1), padded(date.getDate())].join('-');
/** The minute on that day, as a browser's field for both writes it: "2026-05-01T18:30". */
export const toMinute = (date: Date) => `${toDay(date)}T${padded(date.getHours())}:${padded(date.getMinutes())}`;
