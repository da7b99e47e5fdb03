import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';
import { toggle } from '../IconToggle/manifest.ts';
import { box, listEmptyState, listHeader, searchBar } from '../list/manifest.ts';

const ofRow = { role: 'listItem', reference: 'items' } as const;

export default {
  displayName: 'Simple List',
  props: [
    { name: 'items', type: 'list' },
    { name: 'onPress', type: 'action', ...ofRow },
    { name: 'dividerType', type: 'text', choices: ['inset', 'full', 'none'] },
    { name: 'dividerColor', type: 'color' },
    // What a field elsewhere on the page has narrowed the items to.
    { name: 'searched', type: 'text' },
  ],
  childComponents: [
    {
      name: 'firstLine',
      ...ofRow,
      props: [
        { name: 'text', type: 'text', styles: { fontFamily: '@body', fontSize: 16, fontWeight: '400' } },
        { name: 'titleLineNum', type: 'number' },
      ],
    },
    {
      name: 'secondLine',
      ...ofRow,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text' },
        { name: 'subtitleLineNum', type: 'number' },
      ],
    },
    {
      name: 'leftSection',
      ...ofRow,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'type', type: 'text', choices: ['avatar', 'icon', 'image'] },
        { name: 'image', type: 'image' },
        { name: 'icon', type: 'icon' },
        { name: 'iconColor', type: 'color' },
        { name: 'label', type: 'text' },
        { name: 'onPress', type: 'action' },
      ],
    },
    {
      name: 'rightSection',
      ...ofRow,
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'iconType', type: 'text', choices: ['icon', 'toggle'] },
        { name: 'icon', type: 'icon' },
        { name: 'iconColor', type: 'color' },
        { name: 'onPress', type: 'action' },
        ...toggle,
      ],
    },
    {
      name: 'background',
      props: [{ name: 'enabled', type: 'boolean' }, ...box, { name: 'shadow', type: 'boolean' }],
    },
    listHeader,
    searchBar,
    listEmptyState,
  ],
} as const satisfies LibraryComponentManifest;
