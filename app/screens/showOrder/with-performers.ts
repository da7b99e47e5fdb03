import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { madeDocument } from '../../builders/documents.ts';
import { list, nothing, recordRow } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { info, pill } from '../../builders/notes.ts';
import { caption, column, heading, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio, type RecordOf, user } from '../../builders/sources.ts';
import { entryName, eventHead } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { entryHeading, forCrew, intermission } from './entry-parts.ts';

const event = given('Events');
const { ShowOrderEntries: entries, DanceRosterParticipants: participants } = event;

interface Differences {
  readonly state: Pieces;
  /** What the crew opens at a tap. */
  readonly ofEntry?: ScreenKey;
  readonly ofPerformer: ScreenKey;
}
/** Who is on when. All of it comes at once: on show night it is read where no signal reaches. */
const withPerformers = (key: ScreenKey, { state, ofEntry, ofPerformer }: Differences) => {
  const title = (entry: RecordOf<'ShowOrderEntries'>) =>
    column({}, ofEntry ? entryHeading(entry) : heading(entryName(entry)), caption(entry.Dance.Choreographer));
  return screen(key, () => ({
    top: appBar('Show Order', arrowBack),
    body: [
      eventHead(event, when(entries.count.over(0), caption(entries.counted('dance', 'dances')))),
      state,
      madeDocument('Open the program', event.ProgramPDFURL),
      when(entries.count.is(0), nothing('No dances in the show order so far')),
      list(entries, {
        where: entry => [ownStudio(entry)],
        by: entry => entry.OrderNumber,
        gap: 16,
        each: entry => [
          ofEntry ? forCrew(open(ofEntry), title(entry)) : title(entry),
          list(participants, {
            where: participant => [participant.Dance.is(entry.Dance)],
            by: participant => participant.LastName,
            gap: 0,
            each: participant => forCrew(open(ofPerformer), recordRow(participant.Student.Headshot, nameOf(participant))),
          }),
          intermission(entry),
        ],
      }),
    ],
  }));
};

export const showOrderWithPerformers = withPerformers('showOrderWithPerformers', {
  state: only('staff', when(user.PreviewAccess.isTrue, info('Please go to Event Set Up to add / remove Dances in the Show Order.'))),
  ofEntry: 'entryDetails2',
  ofPerformer: 'quickChangeParticipantDetail',
});

/** While the show is set up. */
export const showOrderWithPerformers2 = withPerformers('showOrderWithPerformers2', {
  state: when(event.ShowOrderStepDone.isTrue, column({ alignItems: 'center' }, pill('Finished', colors.active))),
  ofPerformer: 'quickChangeParticipantDetail2',
});
