import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

/** Also of every bar, row, cell and card whose icon can be a toggle. */
export const toggle = [
  // What a screen reader says: an icon has no words, and those beside it are an object of their own.
  { name: 'label', type: 'text' },
  { name: 'activeIcon', type: 'icon' },
  { name: 'inactiveIcon', type: 'icon' },
  { name: 'activeColor', type: 'color' },
  { name: 'inactiveColor', type: 'color' },
  { name: 'input', type: 'boolean', role: 'autosaveInput' },
  { name: 'activeActions', type: 'action' },
  { name: 'inactiveActions', type: 'action' },
] as const;

export default {
  displayName: 'Icon Toggle',
  props: [{ name: 'toggleSize', type: 'number' }, ...toggle],
} as const satisfies LibraryComponentManifest;
