import { when } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import type { Phrase, RecordOf } from '../../builders/sources.ts';
import { entryName } from '../../builders/subjects.ts';

/** Draws something with the name of a dance in its place of the show. Of a dance that was deleted only the show order still knows it. */
export const withDanceName = (entry: RecordOf<'ShowOrderEntries'>, draw: (name: Phrase) => Piece): Pieces => [
  when(entry.Dance.ID.hasValue, draw(entryName(entry, entry.Dance.NameOfDance))),
  when(entry.Dance.ID.isEmpty, draw(entryName(entry))),
];
