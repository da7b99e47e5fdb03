import { toDate, toDay } from '../../../lib/definition/days.ts';

const two = (n: number) => String(n).padStart(2, '0');

/** The day where the device is, as "YYYY-MM-DD", and with `withTime` the time after it, as "HH:mm". */
export const formatDate = (date: Date, withTime = false) => (withTime ? `${toDay(date)} ${two(date.getHours())}:${two(date.getMinutes())}` : toDay(date));

/** The date of a text, which names a day or an instant. Undefined when the calendar has no such day. */
export function parseDay(text = ''): Date | undefined {
  const day = text.slice(0, 10);
  const date = toDate(day);
  return date && toDay(date) === day ? toDate(text) : undefined;
}

export const addDays = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

/** The weeks that a month touches, all of them whole. */
export function weeksOf(month: Date, firstWeekday: 0 | 1): readonly (readonly Date[])[] {
  const first = new Date(month.getFullYear(), month.getMonth(), 1);
  const last = new Date(month.getFullYear(), month.getMonth() + 1, 0);
  const start = addDays(first, -((first.getDay() - firstWeekday + 7) % 7));
  const weeks = Math.ceil((last.getDate() + ((first.getDay() - firstWeekday + 7) % 7)) / 7);
  return Array.from({ length: weeks }, (_, week) => Array.from({ length: 7 }, (_, day) => addDays(start, week * 7 + day)));
}
