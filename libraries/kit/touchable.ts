import { size } from '../tokens.ts';

/** A glyph that can be tapped has a finger's room of its own. It shares none with its neighbour, whose tap does something else. */
export const touchable = (glyph: number) => ({ width: Math.max(size.touch, glyph), height: Math.max(size.touch, glyph) });
