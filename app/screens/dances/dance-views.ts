import { open } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon, close } from '../../builders/bars.ts';
import { arrowTo } from '../../builders/finished.ts';
import { panel } from '../../builders/hub.ts';
import { danger, outlined } from '../../builders/library.ts';
import { readiness, subject } from '../../builders/notes.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { danceDetails } from './dance-details.ts';
import { lineUp, performers } from './dance-stage.ts';

const dance = given('Dances');
const head = subject(dance.Photo, dance.NameOfDance, readiness(dance.DanceSetupCompleted));

export const danceView = screen('danceView', () => ({
  top: appBar('Dance', close),
  body: [head, danceDetails({ tapProp: open('viewProp') }), performers(), lineUp()],
}));

/** Where a dance is filled up over the season. */
const workplace = (key: ScreenKey, left: BarIcon, ...more: Pieces[]) =>
  screen(key, () => ({
    top: appBar('Dance', left),
    body: [
      head,
      panel(
        'This dance',
        ['Performers', 'people', 'dancePerformers'],
        ['Classes', 'class', 'danceClasses'],
        ['Choreography', 'accessibility-new', 'danceChoreographyNotes'],
      ),
      danceDetails({ editable: true, tapProp: open('propDetailsView') }),
      performers(open('danceLineUpOrder')),
      lineUp(open('editDanceLineUpOrder')),
      // Whoever opens an entry takes the mark away, so they have to be able to set it again.
      outlined('Line-up complete?', open('lineupComplete', 'MODAL')),
      more,
    ],
  }));

export const staffDanceView = workplace('staffDanceView', arrowBack);

export const adminDanceView = workplace(
  'adminDanceView',
  arrowTo(open('adminAllDances')),
  danger('Delete dance', open('danceDelete', 'MODAL'), { type: 'outlined', icon: 'delete' }),
);
