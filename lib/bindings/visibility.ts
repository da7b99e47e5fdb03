import type { ObjectDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';

/** Whether an object is drawn at all. */
export function getVisible(_object: ObjectDefinition, _context: Context): boolean {
  return true; // TODO
}
