import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { captioned } from '../../builders/notes.ts';
import { divider, label, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { performerLine, performersIn } from './performers.ts';

const room = given('BackstageLocations');
const performers = performersIn(room);

const assignments = (key: ScreenKey, title: string, settings: Pieces = []) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [
      label(room.BackstageLocation, { fontSize: 20, fontWeight: '700' }),
      captioned('Comments', room.Comments),
      divider,
      row({ minHeight: 44 }, label(['Assigned Performers (', performers.count.grouped, ')'], { fontWeight: '700' }, { flex: 1 }), settings),
      simpleList(performers, {
        by: performer => performer.LastName,
        paged: true,
        each: performerLine,
        empty: '\nNo Performers listed at this time.\n\n',
      }),
    ],
  }));

export const locationAssignments = [
  assignments(
    'backstageLocationAssignments',
    'Location Assignments',
    when(given('Events').BackstageStepDone.isFalse, icon('settings', { label: 'Assign performers', onPress: open('assignPerformers') })),
  ),
  assignments('assignmentsByLocation', 'Assignments by Location'),
];
