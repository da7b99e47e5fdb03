import { back, remove } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { button, place } from '../../builders/library.ts';
import { rowsOf } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { ownStudio, user } from '../../builders/sources.ts';

const { rows, record: theClass } = rowsOf('Classes', { where: c => [ownStudio(c)], by: c => c.NameOfClassGroup });

const warning = 'Once you select a Class, it will be permanently deleted.';

export default screen('deleteAllClasses', () => ({
  top: appBar('Delete All Classes', close, undefined, { backgroundColor: '@background', color: '@primary' }),
  body: [
    info(warning),
    place('multiselect-dropdown', 'MultiselectDropdown', {
      itemList: rows,
      itemLabel: theClass.NameOfClassGroup,
      selectedAction: when(user.IsOwner.isTrue, remove(theClass)),
      stringOverrides: {
        search: 'Search',
        selectAll: 'Select all',
        selectSomeItems: 'Select Classes..',
        allItemsAreSelected: 'All Classes are selected',
        warning,
      },
    }),
    button('Finish', back, { shadow: false, sizing: 'medium', border: { borderColor: '@primaryDark', borderStyle: 'solid', borderWidth: 1 } }),
  ],
}));
