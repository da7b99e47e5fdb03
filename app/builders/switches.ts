import { atEdge, material, place } from './library.ts';
import { label, row } from './objects.ts';
import type { Flag, Phrase } from './sources.ts';

const toggle = (flag: Flag, label: string) => place('switch', 'Switch', { toggle: flag, color: '@primary', label });

/** A yes or no that is saved at once, with its words beside it. */
export const flagSwitch = (text: string, flag: Flag) => row({ minHeight: 44 }, label(text, {}, { flex: 1 }), toggle(flag, text));

/** Chooses between two things, and saves that at once: the left one while the flag isn't set, the right one while it is. */
export const either = (left: string, flag: Flag, right: string) =>
  row({ gap: 12, minHeight: 44 }, label(left, { textAlignment: 'right' }, { flex: 1 }), toggle(flag, right), label(right, {}, { flex: 1 }));

/** How a box looks that is ticked at a tap. */
export const tickBox = { activeIcon: 'check-box', inactiveIcon: 'check-box-outline-blank', activeColor: '@primary', inactiveColor: '@primary' } as const;
/** A box beside other things of a row, which links, unlinks or switches at a tap. */
export const tick = (input: Flag, label: Phrase) =>
  material('IconToggle', {
    input,
    label,
    ...tickBox,
    toggleSize: 24,
    layout: atEdge,
  });
