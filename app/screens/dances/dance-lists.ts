import { type Actions, open } from '../../builders/actions.ts';
import { appBar, arrowBack, tabBar } from '../../builders/bars.ts';
import { openListed } from '../../builders/finished.ts';
import { list, recordRow, searchBox } from '../../builders/lists.ts';
import { readiness } from '../../builders/notes.ts';
import { divider, label, pressable, round, row, spokenAs, when } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { appBarFor } from '../../builders/roleBar.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { type RecordOf, user } from '../../builders/sources.ts';
import { studioDances } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

interface Rows {
  readonly each: (dance: RecordOf<'Dances'>) => Pieces;
  readonly tap?: Actions;
}
const danceList = (key: ScreenKey, top: Piece, rows: Rows, bottom?: Piece) =>
  screen(key, () => ({
    top,
    body: [searchBox(), list('Dances', { ...studioDances, ...rows })],
    bottom,
  }));
const state = (dance: RecordOf<'Dances'>) => readiness(dance.DanceSetupCompleted);

export const adminAllDances = danceList(
  'adminAllDances',
  appBar('All Dances', ['arrow-back', open('hqHome')], ['add', open('danceCreate1')]),
  {
    tap: openListed('adminDanceView'),
    each: dance => recordRow(dance.Photo, dance.NameOfDance, undefined, state(dance)),
  },
  tabBar([['Delete Dances', 'delete-forever', when(user.IsOwner.isTrue, open('deleteAllProps'))]], { activeColor: '@text' }),
);

const look = open('danceView', 'FLOAT_UP');
/** Beside the picture, which opens a view of its own. */
const nameAndState = (dance: RecordOf<'Dances'>) =>
  pressable(
    [only('staff', open('staffDanceView')), except('staff', look)],
    { flex: 1 },
    row({ gap: 12, minHeight: 59, paddingRight: 16 }, label(dance.NameOfDance, { multiline: false }, { flex: 1 }), state(dance)),
    divider,
  );
export const staffAllDances = danceList('staffAllDances', appBarFor('staff', 'All Dances', arrowBack, 'add', open('danceCreate1')), {
  each: dance => row({ gap: 12, marginRight: -16 }, spokenAs(['Photo ', dance.NameOfDance], pressable(look, {}, round(dance.Photo, 40))), nameAndState(dance)),
});
