import { groups } from '../registry/groups.ts';
import type { Actions } from './actions.ts';
import { when } from './objects.ts';
import type { Piece, Pieces } from './pieces.ts';
import { anyOf, user } from './sources.ts';

const carrying = (...flags: readonly ((typeof groups.crew)[number] | 'IsAssistant')[]) => anyOf(...flags.map(flag => user[flag]));
const roles = {
  admins: carrying(...groups.admins),
  staff: carrying(...groups.staff),
  crew: carrying(...groups.crew),
  assistants: carrying(...groups.staff, 'IsAssistant'),
  /** Whoever has work in the studio: everybody but parents and students. */
  team: carrying(...groups.crew, 'IsAssistant'),
};
export type Role = keyof typeof roles;

/** What only these see, or what a tap of theirs does. */
export function only(role: Role, ...actions: Actions[]): Actions;
export function only(role: Role, ...pieces: Pieces[]): Piece;
export function only(role: Role, ...things: any[]): any {
  return when(roles[role].hasValue, ...things);
}
/** What everybody else sees. */
export function except(role: Role, ...actions: Actions[]): Actions;
export function except(role: Role, ...pieces: Pieces[]): Piece;
export function except(role: Role, ...things: any[]): any {
  return when(roles[role].isEmpty, ...things);
}
