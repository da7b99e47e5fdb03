import { when } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import type { Phrase, RecordOf } from '../../builders/sources.ts';

/** Draws something with the name of a dance in its place of the show. Of a dance that was deleted only the show order still knows it. */
export const withDanceName = ({ OrderNumber, Dance, DanceName }: RecordOf<'ShowOrderEntries'>, draw: (name: Phrase) => Piece): Pieces => [
  when(Dance.ID.hasValue, draw([OrderNumber.grouped, '.\u00a0', Dance.NameOfDance])),
  when(Dance.ID.isEmpty, draw([OrderNumber.grouped, '.\u00a0', DanceName])),
];
