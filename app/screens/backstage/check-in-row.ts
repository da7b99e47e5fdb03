import { type Actions, open, update } from '../../builders/actions.ts';
import { icon, outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, column, divider, inRoomOf, label, pressable, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { now, type RecordOf } from '../../builders/sources.ts';

type Performer = RecordOf<'EventPerformers'>;

/** Buttons that leave room for the name beside them. */
const small = { sizing: 'small' } as const;
const time = (word: string, at: Performer['CheckinTime']) => label([`${word}\u00a0`, at.as('absoluteDatetime')]);
const widestTime = 'Out\u00a0May 30, 2026, 10:00 AM';

/**
 * Who it is, since when they are here, the next step, and below it the way back from a wrong one. Everything keeps its place in each
 * state, and the row its height.
 */
export const checkInRow = (left: (performer: Performer) => Pieces) => (performer: Performer) => {
  const { CheckedIn, CheckedOut, CheckinTime, CheckoutTime } = performer;
  const ifHere = (...pieces: Pieces[]) => when(CheckedIn.isTrue, when(CheckedOut.isFalse, ...pieces));
  const ifLeft = (...pieces: Pieces[]) => when(CheckedIn.isTrue, when(CheckedOut.isTrue, ...pieces));

  // They come back on the evening after a rehearsal, and between two performances.
  const arrive = update(performer, { CheckedIn: true, CheckedOut: false, CheckinTime: now });
  const checkIn = outlined('Check in', arrive, small);
  const undoArrival = update(performer, { CheckedIn: false, CheckinTime: null, TakenBack: CheckinTime });
  // Whoever had left before has left again.
  const undoReturn = update(performer, { CheckedOut: true, CheckinTime: null, TakenBack: CheckinTime });
  const undoLeaving = update(performer, { CheckedOut: false, CheckoutTime: null, TakenBack: CheckoutTime });
  const checkOut = outlined('Check out', update(performer, { CheckedOut: true, CheckoutTime: now }), small);
  const takeBack = (onPress: Actions) =>
    icon('undo', {
      label: ['Take back ', ...nameOf(performer)],
      onPress,
      // Both times need the room up to its glyph.
      layout: { marginLeft: -12, marginRight: -10 },
    });

  return column(
    { marginRight: -16, paddingTop: 4 },
    row(
      { paddingRight: 16 },
      pressable(
        open('eventPerformerDetails'),
        { flex: 1 },
        row({ gap: 12, minHeight: 44 }, column({ width: 40 }, left(performer)), label([performer.FirstName, ' ', performer.LastName], {}, { flex: 1 })),
      ),
      inRoomOf(outlined('Check out', [], small), {}, when(CheckedIn.isFalse, checkIn), ifHere(checkOut), ifLeft(checkIn)),
    ),
    row(
      { gap: 4, minHeight: 44, paddingLeft: 52, paddingRight: 16 },
      inRoomOf(
        label(`${widestTime}\n${widestTime}`),
        { flex: 1 },
        when(CheckedIn.isFalse, caption('Not here yet')),
        when(CheckedIn.isTrue, when(CheckinTime.hasValue, time('In', CheckinTime))),
        ifLeft(time('Out', CheckoutTime)),
      ),
      // Its room stays free: beside it the times always break alike. Arrival and return have a button each: as two actions of one button, the
      // reply to the first could set off the second.
      column(
        { width: 22 },
        ifHere(when(CheckoutTime.isEmpty, takeBack(undoArrival))),
        ifHere(when(CheckoutTime.hasValue, takeBack(undoReturn))),
        ifLeft(takeBack(undoLeaving)),
      ),
    ),
    { ...divider, layout: { marginLeft: 52 } },
  );
};
