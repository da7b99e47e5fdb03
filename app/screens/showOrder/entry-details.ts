import { open } from '../../builders/actions.ts';
import { appBar, arrowBack, close, lightBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { danger, icon } from '../../builders/library.ts';
import { captioned } from '../../builders/notes.ts';
import { divider, label, picture, row, when } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { entryName } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [event, entry] = [given('Events'), given('ShowOrderEntries')];
const ofEvent = event.Dances.where(dance => [dance.is(entry.Dance)]);

interface Differences {
  readonly quickChanges?: Pieces;
  readonly end?: Pieces;
}
const details = (key: ScreenKey, top: Piece, { quickChanges = [], end = [] }: Differences) =>
  screen(key, () => ({
    top,
    body: [
      picture(entry.Dance.Photo, { height: 210, marginTop: -16, marginHorizontal: -16 }, { imageResize: 'contain', backgroundColor: colors.wash }),
      row(
        {},
        label(entryName(entry), { fontSize: 20, fontWeight: '700' }, { flex: 1 }),
        when(ofEvent.count.over(0), icon('remove-red-eye', { label: 'View dance', onPress: open('danceView', 'FLOAT_UP', entry.Dance) })),
      ),
      captioned('Call Time', entry.CallTime),
      captioned('Notes', entry.Notes),
      when(user.PreviewAccess.isTrue, captioned('Misc.', entry.Misc)),
      quickChanges,
      captioned('After End Transition Notes', entry.AfterEndTransitionNotes),
      when(entry.IntermissionAfter.isTrue, captioned('Intermission after this Dance?', 'Yes'), captioned('Intermission Notes', entry.IntermissionNotes)),
      end,
    ],
  }));

export const entryDetails = details('entryDetails', appBar('Entry Details', arrowBack, ['edit', open('eventShowOrderEdit', 'FLOAT_UP')]), {
  end: [divider, danger('Remove Dance from Show Order', open('eventShowOrderDelete', 'MODAL'), { type: 'outlined' })],
});

/** Once the order is settled. */
export const entryDetails2 = details('entryDetails2', appBar('Entry Details', close, ['edit', open('limitedShowOrderEdit')], lightBar), {
  quickChanges: captioned('Has quickchange?', 'Please visit "Quickchanges" section'),
});
