import { getServerTime } from '../data/clock.ts';
import { type BindingSource, dataTypes } from '../definition/binding.ts';
import { toDate, toDay } from '../definition/days.ts';
import type { Context } from './context.ts';

const DAY = 86_400_000;

/** The day on which something is for the people around the device: an evening event stays on its day. */
export function getDateStringFromISO(value: unknown): string | undefined {
  const date = toDate(value);
  return date && toDay(date);
}

/** A day as the number of days since 1970: the same number in every time zone. An instant has a fraction. */
export const toDayNumber = (value: unknown) => new Date(value as string).getTime() / DAY;
/** What is reckoned beyond the years of four digits ends at their edge: a date can't name more, and so it still comes before or after all others. */
export const fromDayNumber = (days: number) => new Date(Math.round(Math.min(Math.max(days, FIRST), LAST) * DAY));
const [FIRST, LAST] = [toDayNumber('0001-01-01'), toDayNumber('9999-12-31')];

/** The form in which date fields hold their values. */
export const fromJSDateToJSDateToString = (date: Date) => date.toISOString();

export function startOfDay(date: Date): Date {
  const start = new Date(date);
  start.setHours(0, 0, 0, 0);
  return start;
}

/** The time now. An evaluation that reads it is repeated with every change of the store; with `only`, not before the day or the minute is over. */
export function getNow({ now, read }: Context, only?: 'day' | 'minute'): Date {
  if (now) return now;
  read(() => (only === 'day' ? startOfDay(getServerTime()).getTime() : only === 'minute' ? Math.floor(getServerTime().getTime() / 60_000) : Number.NaN));
  return getServerTime();
}

/** Whole days are moved in the calendar, where one may have 23 hours. */
export function getDateSourceValue({ dataType, options = {} }: BindingSource, context: Context): string {
  const { offset = 0 } = options;
  const isDay = dataType === dataTypes.DATE_ONLY || options.startOfDay === true;
  const date = new Date(getNow(context, isDay && Number.isInteger(offset) ? 'day' : undefined));
  date.setDate(date.getDate() + Math.trunc(offset));
  date.setTime(date.getTime() + (offset % 1) * DAY);
  if (dataType === dataTypes.DATE_ONLY) return getDateStringFromISO(date.getTime())!;
  return fromJSDateToJSDateToString(options.startOfDay ? startOfDay(date) : date);
}
