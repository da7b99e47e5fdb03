import { type Actions, open, update } from '../../builders/actions.ts';
import { icon, outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, column, divider, label, pressable, row, when } from '../../builders/objects.ts';
import type { Layout, Pieces } from '../../builders/pieces.ts';
import { now, type RecordOf } from '../../builders/sources.ts';

type Performer = RecordOf<'EventPerformers'>;

/** Beside it stands a name. */
const small = { sizing: 'small' } as const;
/** As wide as the button that comes there: a name takes the same lines with it and without. */
const room = { ...column({}, outlined('Check out', [], small)), attributes: { hidden: true } };
const time = (word: string, at: Performer['CheckinTime']) => label([`${word}\u00a0`, at.as('absoluteDatetime')], { multiline: false });
const takeBack = (performer: Performer, action: Actions, layout: Layout = {}) =>
  icon('undo', { label: ['Take back ', ...nameOf(performer)], onPress: action, layout });

/**
 * Who it is, since when they are here, and the next step. A wrong tap is taken back, one step at a time. The row is as high in each
 * state, and where a step was pressed the next state has nothing to press: neither a second touch nor one for the row below goes astray.
 */
export const checkInRow = (left: (performer: Performer) => Pieces) => (performer: Performer) => {
  const { CheckedIn, CheckedOut, CheckinTime, CheckoutTime } = performer;
  const checkIn = update(performer, { CheckedIn: true, CheckinTime: now, CheckedOut: false, CheckoutTime: null });
  const checkOut = update(performer, { CheckedOut: true, CheckoutTime: now });
  const ifHere = (...pieces: Pieces[]) => when(CheckedIn.isTrue, when(CheckedOut.isFalse, ...pieces));
  const ifLeft = (...pieces: Pieces[]) => when(CheckedIn.isTrue, when(CheckedOut.isTrue, ...pieces));
  return column(
    { marginRight: -16, paddingTop: 4 },
    row(
      { paddingRight: 16 },
      pressable(
        open('eventPerformerDetails'),
        { flex: 1 },
        row({ gap: 12, minHeight: 44 }, column({ width: 40 }, left(performer)), label([performer.FirstName, ' ', performer.LastName], {}, { flex: 1 })),
      ),
      column({}, room, ifHere(column({ position: 'absolute', top: 0, right: 0 }, outlined('Check out', checkOut, small)))),
    ),
    row(
      { gap: 12, minHeight: 44, paddingRight: 16, paddingBottom: 4 },
      column({ width: 40, alignItems: 'center' }, ifHere(takeBack(performer, update(performer, { CheckedIn: false, CheckinTime: null })))),
      column({ flex: 1 }, when(CheckedIn.isFalse, caption('Not here yet')), when(CheckedIn.isTrue, time('In', CheckinTime)), ifLeft(time('Out', CheckoutTime))),
      when(CheckedIn.isFalse, outlined('Check in', checkIn, small)),
      // Both times need the room up to its glyph.
      ifLeft(takeBack(performer, update(performer, { CheckedOut: false, CheckoutTime: null }), { marginLeft: -12, marginRight: -10 })),
    ),
    { ...divider, layout: { marginLeft: 52 } },
  );
};
