import { format } from 'date-fns';

/** A day is kept as the day that people chose, in whichever zone they are; a point in time as UTC. */
export const storeDate = (date: Date, withTime: boolean) => (withTime ? date.toISOString() : format(date, 'yyyy-MM-dd'));

export function readDate(stored: unknown, withTime: boolean): Date | undefined {
  if (typeof stored !== 'string' && typeof stored !== 'number') return undefined;
  const date = new Date(withTime ? stored : `${String(stored).slice(0, 10)}T00:00`);
  return Number.isNaN(date.getTime()) ? undefined : date;
}
