import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Icon',
  props: [
    { name: 'iconName', type: 'icon' },
    { name: 'iconSize', type: 'number' },
    { name: 'iconColor', type: 'color' },
    // What a screen reader says, if the icon's name doesn't.
    { name: 'label', type: 'text' },
    { name: 'onPress', type: 'action' },
  ],
} as const satisfies LibraryComponentManifest;
