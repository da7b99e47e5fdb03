import { material } from './library.ts';
import type { Flag, Phrase } from './sources.ts';

/** A box beside other things of a row, which links, unlinks or switches at a tap. */
export const tick = (input: Flag, label: Phrase) =>
  material('IconToggle', {
    input,
    label,
    activeIcon: 'check-box',
    inactiveIcon: 'check-box-outline-blank',
    activeColor: '@primary',
    inactiveColor: '@primary',
    toggleSize: 24,
  });
