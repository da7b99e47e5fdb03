import { addDays, formatDate } from './dates.ts';

/** What one day has of an event. Times are "YYYY-MM-DD HH:mm" where the device is. */
export interface Piece {
  /** The event's place in its list. */
  readonly id: number;
  readonly start: string;
  readonly end: string;
  readonly title?: string;
  readonly summary?: string;
}

export const dayOf = ({ start }: Piece) => start.slice(0, 10);

const HOUR = 3_600_000;

/**
 * An event has a piece on each day of a month that it touches for a minute or more. Without an end it takes an hour: who looks for it has to
 * find it. With a mistyped year it may take centuries.
 */
export function splitEvent(month: Date, start?: Date, end = start && new Date(start.getTime() + HOUR)): readonly (readonly [start: string, end: string])[] {
  if (!start || !end) return [];
  const [from, to] = [formatDate(start, true), formatDate(end, true)];
  const first = new Date(month.getFullYear(), month.getMonth(), 1);
  const next = new Date(month.getFullYear(), month.getMonth() + 1, 1);
  const pieces: [string, string][] = [];
  for (let day = start < first ? first : start; day < next && formatDate(day) <= formatDate(end); day = addDays(day, 1)) {
    const date = formatDate(day);
    const piece: [string, string] = [from.startsWith(date) ? from : `${date} 00:00`, to.startsWith(date) ? to : `${date} 23:59`];
    if (piece[0] !== piece[1]) pieces.push(piece);
  }
  return pieces;
}
