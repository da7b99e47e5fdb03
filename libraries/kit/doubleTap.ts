import { ONE_TAP } from './once.ts';

/** What both platforms tell of a press. The browser adds the pointer and how often it was pressed in a row. */
interface Touched {
  readonly pageX?: number;
  readonly pageY?: number;
  readonly pointerType?: string;
  readonly detail?: number;
}

const SAME_PLACE = 20;
let last = { control: {}, time: 0, x: 0, y: 0 };

/**
 * Whether a press is the second half of a double tap on something that is gone by now. A ticked row that leaves its list would
 * otherwise take the next one along.
 */
export function belongsToAnother(control: object, { pageX: x, pageY: y, pointerType, detail }: Touched) {
  if (x === undefined || y === undefined) return false;
  const before = last;
  last = { control, time: Date.now(), x, y };
  const anew = pointerType === 'mouse' && detail === 1;
  const here = Math.hypot(x - before.x, y - before.y) < SAME_PLACE;
  return control !== before.control && !anew && here && last.time - before.time < ONE_TAP;
}
