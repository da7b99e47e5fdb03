import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Switch',
  props: [
    { name: 'toggle', type: 'boolean', role: 'autosaveInput' },
    { name: 'color', type: 'color' },
    // What a screen reader says: the words beside a switch are an object of their own.
    { name: 'label', type: 'text' },
  ],
} as const satisfies LibraryComponentManifest;
