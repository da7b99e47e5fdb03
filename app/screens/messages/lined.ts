import { column, row, underline } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';

/** A row over the line that parts it from the next one. */
export const lined = (...pieces: Pieces[]) => column({ gap: 8 }, row({ gap: 12, minHeight: 52 }, ...pieces), underline());
