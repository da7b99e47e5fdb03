import type { DayFormat, Format, MomentFormat } from '../definition/binding.ts';
import { toDate } from '../definition/days.ts';
import type { Context } from './context.ts';
import { fromJSDateToJSDateToString, getNow, startOfDay } from './dates.ts';
import { warnOnce } from './warnOnce.ts';

/** Making one takes longer than a hundred uses. */
function once<T>(make: () => T): () => T {
  let made: T | undefined;
  return () => (made ??= make());
}
const grouped = once(() => new Intl.NumberFormat());
const relative = once(() => new Intl.RelativeTimeFormat());
/** Of days in the calendar alone: 30 hours ago may be the day before yesterday, and 8 days ago the week before last. */
const named = once(() => new Intl.RelativeTimeFormat(undefined, { numeric: 'auto' }));

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const steps: readonly (readonly [Intl.RelativeTimeFormatUnit, number])[] = [
  ['year', 365 * DAY],
  ['month', 30 * DAY],
  ['week', 7 * DAY],
  ['day', DAY],
  ['hour', 60 * MINUTE],
  ['minute', MINUTE],
];

/** In the largest unit of which at least one has passed. */
function tellDistance(milliseconds: number, smallest: 'day' | 'minute'): string {
  const [unit, length] = steps.find(([name, size]) => Math.abs(milliseconds) >= size || name === smallest)!;
  const count = Math.trunc(milliseconds / length);
  if (!count) return named().format(0, smallest === 'day' ? 'day' : 'second');
  return (smallest === 'day' && unit === 'day' ? named() : relative()).format(count, unit);
}

function countOf(value: unknown, { prefix, suffix, prefixSingular = prefix, suffixSingular = suffix }: Format): string {
  const one = Number(value) === 1;
  return [one ? prefixSingular : prefix, grouped().format(Number(value)), one ? suffixSingular : suffix].filter(Boolean).join(' ');
}

type Show = (date: Date, context: Context) => string;

/**
 * As the clocks around the device have it. A formatter keeps the time zone in which it was made, and people travel with the app open: so it gets
 * their time as if it was UTC.
 */
function local(style: Intl.DateTimeFormatOptions): Show {
  const formatter = once(() => new Intl.DateTimeFormat(undefined, { ...style, timeZone: 'UTC' }));
  return (date, { read }) => formatter().format(date.getTime() - read(() => date.getTimezoneOffset()) * MINUTE);
}
const day = local({ dateStyle: 'medium' });

const formats: { readonly [type: string]: Show } = {
  relativeDate: (date, context) => tellDistance(date.getTime() - getNow(context, 'minute').getTime(), 'minute'),
  absoluteDatetime: local({ dateStyle: 'medium', timeStyle: 'short' }),
  absoluteDate: day,
  iso: fromJSDateToJSDateToString,
  dateOnlyAbsolute: day,
  dateOnlyUniversal: day,
  dateOnlyYearNumberLong: local({ dateStyle: 'long' }),
  // Rounded: a day on which the clocks change has an hour more or less.
  dateOnlyRelative: (date, context) => tellDistance(Math.round((startOfDay(date).getTime() - startOfDay(getNow(context, 'day')).getTime()) / DAY) * DAY, 'day'),
} satisfies { readonly [type in DayFormat | MomentFormat]: Show };

/** What is shown for a value: as the format says, in the language and the time zone of the device. */
export function formatValue(value: unknown, format: Format | undefined | null, context: Context): unknown {
  if (!format || value === undefined || value === null || value === '') return value;
  if (format.type === 'commas') return Number.isFinite(Number(value)) ? countOf(value, format) : value;
  const show = formats[format.type];
  if (!show) warnOnce(`There is no format named "${format.type}".`);
  // This one reads the day as it is written, wherever the device is.
  const date = toDate(format.type === 'dateOnlyUniversal' ? String(value).slice(0, 10) : value);
  return show && date ? show(date, context) : value;
}
