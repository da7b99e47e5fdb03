import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const ofPerson = { role: 'listItem', reference: 'items' } as const;

export default {
  displayName: 'Avatar List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'image', type: 'image', ...ofPerson },
    { name: 'text', type: 'text', ...ofPerson },
    { name: 'onPress', type: 'action', ...ofPerson },
    { name: 'size', type: 'number' },
  ],
} as const satisfies LibraryComponentManifest;
