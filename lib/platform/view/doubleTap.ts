/** Two touches this close belong to one tap: a double tap, or a finger that trembles. A screen that an action opens is there by then. */
export const ONE_TAP = 300;
/** Sooner nobody has read what has come under the finger, and chosen it. */
export const READ = 1000;

/** What both platforms tell of a press. The browser adds the pointer and how often it was pressed in a row, by the speed that its user has set. */
interface Touched {
  readonly pageX?: number;
  readonly pageY?: number;
  readonly pointerType?: string;
  readonly detail?: number;
  /** When the finger came. A slow browser tells of it late. */
  readonly timeStamp?: number;
}

/** Whatever takes presses, and since when, by the clock of the browser's events. */
type Control = object & { readonly since?: number };

export const SAME_PLACE = 20;
let last = { control: {}, time: 0, x: 0, y: 0 };
/** When the last press came that did what it was for, the last one of those that deleted something, and when rows have last moved. */
let meant = 0;
let deleted = 0;
let moved = 0;

export const noteDeletion = () => void (deleted = meant);
/** The rows are covered until that can be seen. */
export const noteMove = () => (moved = performance.now());
/** For a press that was kept from what has just moved there. Whoever tries again at once would meet the same. */
export function notePress({ pageX: x, pageY: y }: { readonly pageX: number; readonly pageY: number }) {
  meant = moved;
  last = { control: {}, time: performance.now(), x, y };
}
/** Whoever has typed since the last press aims at what that has found: the top result comes where the one before was. */
export const forgetPress = () => void (last.x = Number.NaN);
/** What was pressed has been scrolled away, and the thumb, still where it was, means what has come there. */
export const scrollPress = (way: number) => void (last.y -= way);

/**
 * Whether a press is for something that was there before: the second half of a double tap, or another try where the first one had an effect
 * already. The next row may have come under the finger, or a screen that asks "Are you sure?". What `changes` something waits until it can have been
 * read: what only leads elsewhere has a way back.
 */
export function belongsToAnother(control: Control, { pageX: x, pageY: y, pointerType, detail = 1, timeStamp }: Touched, changes = false) {
  // A press without a pointer is the keyboard's or a screen reader's.
  if (x === undefined || y === undefined || detail === 0) return false;
  const time = timeStamp ?? performance.now();
  const hasCome = control !== last.control && Math.hypot(x - last.x, y - last.y) < SAME_PLACE;
  // A slow phone draws it late, and tells then of a finger that had come before.
  const isNew = time - (control.since ?? 0) < ONE_TAP;
  const isOneTap = pointerType === 'mouse' ? detail > 1 : isNew || time - last.time < ONE_TAP;
  // The row after the pressed one has come to its place. What would be deleted has to be read.
  const isNext = (control.since ?? time) < meant && meant < moved && meant !== deleted;
  const belongs = hasCome && (isOneTap || (changes && !isNext && (isNew || time - meant < READ)));
  // However often it is pressed in a row, it is all about the first one.
  last = { control: belongs ? last.control : control, time, x, y };
  if (!belongs) meant = time;
  return belongs;
}
