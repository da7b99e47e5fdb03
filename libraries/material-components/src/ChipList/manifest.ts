import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const ofChip = { role: 'listItem', reference: 'items' } as const;

export default {
  displayName: 'Chip List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'text', type: 'text', ...ofChip },
    { name: 'icon', type: 'icon', ...ofChip },
    { name: 'onPress', type: 'action', ...ofChip },
    { name: 'color', type: 'color' },
  ],
} as const satisfies LibraryComponentManifest;
