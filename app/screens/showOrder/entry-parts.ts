import type { Actions } from '../../builders/actions.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { centred, heading, pressable, row, section, when } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { except, only } from '../../builders/roles.ts';
import type { RecordOf } from '../../builders/sources.ts';
import { entryName } from '../../builders/subjects.ts';

type Entry = RecordOf<'ShowOrderEntries'>;

/** Where the crew can open an entry by its heading: alone that doesn't look like a way on. */
export const entryHeading = (entry: Entry) =>
  row({ gap: 4, minHeight: 44 }, { ...heading(entryName(entry)), layout: { flexShrink: 1 } }, only('crew', icon('chevron-right', { iconSize: 20 })));

/** What follows an entry when the curtain falls in between. */
export const intermission = ({ IntermissionAfter }: Entry) =>
  when(
    IntermissionAfter.isTrue,
    section({ backgroundColor: colors.wash, borderRadius: 4 }, { padding: 8, marginVertical: 8 }, centred('Intermission', { fontSize: 14, fontWeight: '600' })),
  );

/** Leads those on who work on the show. Others read it. */
export const forCrew = (actions: Actions, piece: Piece): Pieces => [only('crew', pressable(actions, {}, piece)), except('crew', piece)];
