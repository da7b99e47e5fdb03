import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Action Button',
  props: [
    { name: 'icon', type: 'icon' },
    { name: 'primaryColor', type: 'color' },
    { name: 'contrastColor', type: 'color' },
    { name: 'action', type: 'action' },
  ],
} as const satisfies LibraryComponentManifest;
