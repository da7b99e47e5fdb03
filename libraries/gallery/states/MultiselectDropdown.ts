import type { MultiselectDropdown } from '../../multiselect-dropdown/src/MultiselectDropdown/MultiselectDropdown.tsx';
import { failing, type States, slow } from '../sample.ts';

const classes = ['Acro Level 2', 'Adult Tap', 'Ballet III', 'Broadway Kids', 'Contemporary Teens'];

export default {
  'Opens to its entries, the third of which fails': {
    itemList: classes.map((itemLabel, id) => ({ id, itemLabel, selectedAction: id === 2 ? failing : slow })),
    stringOverrides: {
      search: 'Search',
      selectAll: 'Select all',
      selectSomeItems: 'Select Classes..',
      allItemsAreSelected: 'All Classes are selected',
      warning: 'Once you select a Class, it will be permanently deleted.',
    },
  },
  'No entries': { itemList: [] },
} satisfies States<typeof MultiselectDropdown>;
