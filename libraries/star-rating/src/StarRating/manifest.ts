import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Star Rating',
  props: [
    { name: 'rating', type: 'number' },
    { name: 'editable', type: 'boolean' },
    { name: 'ratingEditable', type: 'number', role: 'autosaveInput' },
    { name: 'numberOfStars', type: 'number' },
    { name: 'starSize', type: 'number' },
    { name: 'iconType', type: 'text', choices: ['star', 'custom'] },
    { name: 'setIcon', type: 'icon' },
    { name: 'unsetIcon', type: 'icon' },
    { name: 'activeColor', type: 'color' },
    { name: 'inactiveColor', type: 'color' },
    { name: 'action', type: 'action' },
  ],
} as const satisfies LibraryComponentManifest;
