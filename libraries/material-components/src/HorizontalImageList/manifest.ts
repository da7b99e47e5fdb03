import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

const ofCard = { role: 'listItem', reference: 'items' } as const;
const icon = [
  { name: 'enabled', type: 'boolean' },
  { name: 'icon', type: 'icon' },
  { name: 'color', type: 'color' },
  { name: 'onPress', type: 'action' },
] as const;

export default {
  displayName: 'Horizontal Image List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'image', type: 'image', ...ofCard },
    { name: 'imageWidth', type: 'number' },
    { name: 'imageHeight', type: 'number' },
    { name: 'rounding', type: 'number' },
    { name: 'shadow', type: 'boolean' },
  ],
  childComponents: [
    {
      name: 'title',
      ...ofCard,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text', styles: { fontFamily: '@body', fontSize: 16, fontWeight: '600' } },
        { name: 'subtitle', type: 'text' },
        { name: 'textPosition', type: 'text', choices: ['top', 'bottom'] },
        { name: 'backgroundEffect', type: 'text', choices: ['gradient', 'none'] },
      ],
    },
    { name: 'topIcon', ...ofCard, props: icon },
    { name: 'bottomIcon', ...ofCard, props: icon },
  ],
} as const satisfies LibraryComponentManifest;
