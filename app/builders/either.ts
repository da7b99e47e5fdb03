import { place } from './library.ts';
import { label, row } from './objects.ts';
import type { Flag } from './sources.ts';

/** Chooses between two things, and saves that at once: the left one while the flag isn't set, the right one while it is. */
export const either = (left: string, flag: Flag, right: string) =>
  row(
    { gap: 12, minHeight: 44 },
    label(left, { textAlignment: 'right' }, { flex: 1 }),
    place('switch', 'Switch', { toggle: flag, color: '@primary', label: right }),
    label(right, {}, { flex: 1 }),
  );
