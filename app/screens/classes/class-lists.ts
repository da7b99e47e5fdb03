import { open } from '../../builders/actions.ts';
import { appBar, type BarIcon, tabBar } from '../../builders/bars.ts';
import { openListed } from '../../builders/finished.ts';
import { list, recordRow, searchBox } from '../../builders/lists.ts';
import { readiness } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { type Phrase, type RecordOf, user } from '../../builders/sources.ts';
import { studioClasses } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

interface Differences {
  readonly home: ScreenKey;
  readonly add?: BarIcon;
  readonly opens: ScreenKey;
  readonly more?: (c: RecordOf<'Classes'>) => Phrase;
  readonly tabs: Piece;
}
const classList = (key: ScreenKey, { home, add, opens, more, tabs }: Differences) =>
  screen(key, () => ({
    top: appBar('All Classes', ['arrow-back', open(home, 'SLIDE_RIGHT')], add),
    body: [
      searchBox(),
      list('Classes', {
        ...studioClasses,
        tap: openListed(opens),
        each: c => recordRow(c.ClassPicture, c.NameOfClassGroup, more?.(c), readiness(c.ClassSetupComplete)),
      }),
    ],
    bottom: tabs,
  }));

const calendar = ['Classes Calendar', 'calendar-today', open('classesCalendar')] as const;

export const adminAllClasses = classList('adminAllClasses', {
  home: 'adminHome',
  add: ['add', open('classCreate', 'FLOAT_UP')],
  opens: 'classOverview',
  more: c => [c.DayOfClass, '\u00a0-\u00a0', c.TimeOfClass],
  tabs: tabBar([calendar, ['Delete All', 'delete-forever', when(user.IsOwner.isTrue, open('deleteAllClasses'))]]),
});
export const staffAllClasses = classList('staffAllClasses', { home: 'staffMenu', opens: 'staffClassDetails', tabs: tabBar([calendar]) });
