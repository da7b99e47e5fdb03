import { size } from '../tokens.ts';

/** The finger's room reaches beyond a glyph without moving its neighbours. */
export const reach = (glyph: number) => ({ margin: Math.min(0, (glyph - size.touch) / 2) });
