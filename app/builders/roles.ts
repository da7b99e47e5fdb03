import type { Actions } from './actions.ts';
import { when } from './objects.ts';
import type { Piece, Pieces } from './pieces.ts';
import { anyOf, user } from './sources.ts';

const { IsOwner, IsAdmin, IsStaff, IsEventStaff, IsAssistant } = user;
/** Instructors are staff, and the crew is whoever works on a show. The server goes by the same groups. */
const roles = {
  admins: anyOf(IsOwner, IsAdmin),
  staff: anyOf(IsOwner, IsAdmin, IsStaff),
  crew: anyOf(IsOwner, IsAdmin, IsStaff, IsEventStaff),
  assistants: anyOf(IsOwner, IsAdmin, IsStaff, IsAssistant),
  /** Whoever has work in the studio: everybody but parents and students. */
  team: anyOf(IsOwner, IsAdmin, IsStaff, IsEventStaff, IsAssistant),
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
