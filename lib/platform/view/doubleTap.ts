/** Two touches this close belong to one tap: a double tap, or a finger that trembles. A screen that an action opens is there by then. */
export const ONE_TAP = 300;
/** After this long a press is meant for what has just changed under the finger. */
const ON_PURPOSE = 1000;

/** What both platforms tell of a press. The browser adds the pointer and how often it was pressed in a row, by the speed that its user has set. */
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
 * otherwise take the next one along, and a screen that has just opened would do what nobody chose. A `deliberate` control comes in the
 * place of one whose work it would undo, and waits for a slow second touch too.
 */
export function belongsToAnother(control: object, { pageX: x, pageY: y, pointerType, detail = 1 }: Touched, deliberate = false) {
  // A press without a pointer is the keyboard's or a screen reader's.
  if (x === undefined || y === undefined || detail === 0) return false;
  const time = Date.now();
  const isHere = Math.hypot(x - last.x, y - last.y) < SAME_PLACE;
  const pause = time - last.time;
  const isSoon = deliberate ? pause < ON_PURPOSE : pointerType === 'mouse' ? detail > 1 : pause < ONE_TAP;
  const belongs = isHere && isSoon && control !== last.control;
  // However often it is pressed in a row, it is all about the first one.
  last = { control: belongs ? last.control : control, time, x, y };
  return belongs;
}
