import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';
import { toggle } from '../IconToggle/manifest.ts';
import { box, listEmptyState, listHeader, searchBar } from '../list/manifest.ts';

const ofCard = { role: 'listItem', reference: 'items' } as const;
const icon = [
  { name: 'enabled', type: 'boolean' },
  { name: 'icon', type: 'icon' },
  { name: 'color', type: 'color' },
  { name: 'iconType', type: 'text', choices: ['icon', 'toggle'] },
  { name: 'onPress', type: 'action' },
  ...toggle,
] as const;
const button = [
  { name: 'enabled', type: 'boolean' },
  { name: 'text', type: 'text' },
  { name: 'onPress', type: 'action' },
  { name: 'background', type: 'boolean' },
  ...box,
] as const;

export default {
  displayName: 'Card List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'onPress', type: 'action', ...ofCard },
    { name: 'cardLayout', type: 'text', choices: ['masonry', 'grid'] },
    { name: 'columnCount', type: 'number' },
    {
      name: 'cardStyles',
      type: 'object',
      members: [{ name: 'background', type: 'boolean' }, ...box, { name: 'shadow', type: 'boolean' }],
    },
  ],
  childComponents: [
    {
      name: 'media',
      ...ofCard,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'image', type: 'image' },
        { name: 'shape', type: 'text', choices: ['landscape', 'portrait', 'square'] },
        { name: 'position', type: 'text', choices: ['top', 'bottom'] },
      ],
    },
    {
      name: 'title',
      ...ofCard,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text', styles: { fontFamily: '@heading', fontSize: 22, fontWeight: '600' } },
      ],
    },
    {
      name: 'subtitle',
      ...ofCard,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text' },
      ],
    },
    {
      name: 'body',
      ...ofCard,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text', styles: { fontFamily: '@body', fontSize: 14, fontWeight: '500' } },
      ],
    },
    { name: 'icon1', ...ofCard, props: icon },
    { name: 'icon2', ...ofCard, props: icon },
    { name: 'button1', ...ofCard, props: button },
    { name: 'button2', ...ofCard, props: button },
    listHeader,
    searchBar,
    listEmptyState,
  ],
} as const satisfies LibraryComponentManifest;
