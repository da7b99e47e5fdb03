import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';
import { toggle } from '../IconToggle/manifest.ts';
import { listEmptyState, searchBar } from '../list/manifest.ts';

const ofCell = { role: 'listItem', reference: 'items' } as const;

export default {
  displayName: 'Image List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'columnCount', type: 'number' },
    { name: 'image', type: 'image', ...ofCell },
    { name: 'onPress', type: 'action', ...ofCell },
  ],
  childComponents: [
    {
      name: 'title',
      ...ofCell,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text', styles: { fontFamily: '@body', fontSize: 12, fontWeight: '600' } },
        { name: 'subtitle', type: 'text', styles: { fontFamily: '@body', fontSize: 10, fontWeight: '400' } },
        { name: 'textPosition', type: 'text', choices: ['top', 'bottom'] },
        { name: 'subtitlePosition', type: 'text', choices: ['above', 'below', 'none'] },
        { name: 'backgroundEffect', type: 'text', choices: ['gradient', 'solid', 'none'] },
        { name: 'backgroundColor', type: 'color' },
        { name: 'textColor', type: 'color' },
      ],
    },
    // Shown nowhere; a search finds it.
    { name: 'subtitle', ...ofCell, props: [{ name: 'text', type: 'text' }] },
    {
      name: 'imageStyles',
      ...ofCell,
      props: [
        { name: 'rounding', type: 'number' },
        { name: 'shape', type: 'text', choices: ['square', 'portrait', 'landscape'] },
        { name: 'shadow', type: 'boolean' },
      ],
    },
    {
      name: 'iconButton',
      ...ofCell,
      props: [
        { name: 'icon', type: 'icon' },
        { name: 'enabled', type: 'boolean' },
        { name: 'position', type: 'text', choices: ['top', 'bottom'] },
        { name: 'iconType', type: 'text', choices: ['icon', 'toggle'] },
        { name: 'color', type: 'color' },
        { name: 'onPress', type: 'action' },
        ...toggle,
      ],
    },
    {
      name: 'listHeader',
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'header', type: 'text', styles: { fontFamily: '@body', fontSize: 24, fontWeight: '600', textAlign: 'left' } },
      ],
    },
    searchBar,
    listEmptyState,
  ],
} as const satisfies LibraryComponentManifest;
