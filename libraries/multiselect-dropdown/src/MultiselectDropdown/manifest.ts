import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Multiselect Dropdown',
  props: [
    { name: 'itemList', type: 'list' },
    { name: 'itemLabel', type: 'text', role: 'listItem', reference: 'itemList' },
    { name: 'selectedAction', type: 'action', role: 'listItem', reference: 'itemList' },
    {
      name: 'stringOverrides',
      type: 'object',
      members: [
        { name: 'search', type: 'text' },
        { name: 'selectAll', type: 'text' },
        { name: 'selectSomeItems', type: 'text' },
        { name: 'allItemsAreSelected', type: 'text' },
        // What selecting them all means, said before it is done.
        { name: 'warning', type: 'text' },
      ],
    },
  ],
} as const satisfies LibraryComponentManifest;
