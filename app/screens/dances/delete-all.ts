import { open, remove } from '../../builders/actions.ts';
import { appBar, close, foot } from '../../builders/bars.ts';
import { danger, outlined } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { column, when } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { type One, ownStudio, type Table, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

/** What the owner ticks is gone at once. */
const deletes = (record: One<Table>) => ({ on: when(user.IsOwner.isTrue, remove(record)) });

/** The way on keeps its place: in the list's next page, a finger on its way there would delete something. */
const step = (key: ScreenKey, what: string, text: string, rows: Piece, next: Piece) =>
  screen(key, () => ({
    top: appBar(`1/3: Delete ${what}`, close),
    body: [info(text), rows],
    bottom: foot({ paddingHorizontal: 16 }, column({ flex: 1 }, next)),
  }));
const specific = (what: string) => `Please delete any ${what} that is specific to a Dance that you are deleting.`;

const props = simpleList('Props', {
  where: prop => [ownStudio(prop)],
  by: prop => prop.Title,
  paged: true,
  each: prop => ({ title: prop.Title, text: prop.Dance.NameOfDance, picture: prop.Photo, onToggle: deletes(prop) }),
  empty: 'No Props at this time.',
});
const costumes = simpleList('Costumes', {
  where: costume => [ownStudio(costume)],
  by: costume => costume.Description,
  paged: true,
  each: costume => ({ title: costume.Description, text: costume.Dance.NameOfDance, picture: costume.Photo, onToggle: deletes(costume) }),
  empty: 'No Costumes at this time.',
});
const dances = simpleList('Dances', {
  where: dance => [ownStudio(dance)],
  by: dance => dance.NameOfDance,
  paged: true,
  each: dance => ({ title: dance.NameOfDance, picture: dance.Photo, onToggle: deletes(dance) }),
  empty: 'No Dances at this time.',
});

/** One after the other, from the list of all dances and back to it. */
export const deleteAll = [
  step('deleteAllProps', 'Dance Props', specific('prop'), props, outlined('Continue', open('deleteAllCostumes'))),
  step('deleteAllCostumes', 'Dance Costumes', specific('costume'), costumes, outlined('Continue', open('deleteAllDances'))),
  step(
    'deleteAllDances',
    'Dances',
    'Once you select a Dance, it will be permanently deleted.',
    dances,
    danger('Finish', open('adminAllDances'), { type: 'outlined' }),
  ),
];
