import { toDate, toDay } from '../../definition/days.ts';

/** A day is kept as the day that people chose, in whichever zone they are; a point in time as UTC. */
export const storeDate = (date: Date, withTime: boolean) => (withTime ? date.toISOString() : toDay(date));
/** Stands for a day without its time, or a part of a day. No server takes it for a date. */
export const INCOMPLETE = 'Incomplete date';

/** What the server has made of a day is a time, midnight in UTC: it is still that day. */
export const readDate = (stored: unknown, withTime: boolean): Date | undefined => toDate(withTime || !stored ? stored : String(stored).slice(0, 10));
