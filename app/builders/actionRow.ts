import type { Actions } from './actions.ts';
import { column, divider, label, pressable, row } from './objects.ts';
import type { Pieces } from './pieces.ts';
import type { Phrase } from './sources.ts';

/**
 * A record that opens at a tap, and something else to press: beside it, or below where large letters need the room.
 * With `wraps` its name takes as many lines as it needs.
 */
export const actionRow = (tap: Actions, left: Pieces, name: Phrase, more: Pieces, right: Pieces, { wraps = false } = {}) =>
  column(
    { marginRight: -16 },
    row(
      { paddingRight: 16, flexWrap: 'wrap', justifyContent: 'flex-end' },
      pressable(
        tap,
        { flex: 1, minWidth: 120 },
        row({ gap: 12, minHeight: 59 }, left, column({ flex: 1, gap: 2, paddingVertical: 8 }, label(name, { multiline: wraps }), more)),
      ),
      right,
    ),
    { ...divider, layout: { marginLeft: 52 } },
  );
