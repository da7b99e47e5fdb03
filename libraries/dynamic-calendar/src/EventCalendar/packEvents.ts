import type { Piece } from '../events.ts';

export const HOUR = 100;

export interface Packed {
  readonly event: Piece;
  readonly top: number;
  readonly height: number;
  /** Fractions of the width that events have. */
  readonly left: number;
  readonly width: number;
}

const minutes = (time: string) => Number(time.slice(11, 13)) * 60 + Number(time.slice(14));

/** Places the events of a day by their times. Those that meet share the width. */
export function packEvents(events: readonly Piece[]): readonly Packed[] {
  const sorted = [...events].sort((a, b) => a.start.localeCompare(b.start) || b.end.localeCompare(a.end));
  const packed: Packed[] = [];
  let columns: Piece[][] = [];
  const close = () => {
    columns.forEach((column, i) => {
      for (const event of column) {
        const [from, to] = [minutes(event.start), minutes(event.end)];
        packed.push({ event, top: (from * HOUR) / 60, height: ((to - from) * HOUR) / 60, left: i / columns.length, width: 1 / columns.length });
      }
    });
    columns = [];
  };
  for (const event of sorted) {
    if (columns.every(column => column.at(-1)!.end <= event.start)) close();
    const free = columns.find(column => column.at(-1)!.end <= event.start);
    if (free) free.push(event);
    else columns.push([event]);
  }
  close();
  return packed;
}
