import { place } from './library.ts';
import { label, row } from './objects.ts';
import type { Flag } from './sources.ts';

/** A yes or no that is saved at once, with its words beside it. */
export const flagSwitch = (text: string, flag: Flag) =>
  row({ minHeight: 44 }, label(text, {}, { flex: 1 }), place('switch', 'Switch', { toggle: flag, color: '@primary', label: text }));
