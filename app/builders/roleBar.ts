import type { Actions } from './actions.ts';
import { appBar, type BarIcon } from './bars.ts';
import { column } from './objects.ts';
import { except, only, type Role } from './roles.ts';
import type { Phrase } from './sources.ts';

/** A bar at whose right only these see an icon. */
export const appBarFor = (role: Role, text: Phrase, left: BarIcon, icon: BarIcon[0], ...actions: Actions[]) =>
  column({}, only(role, appBar(text, left, [icon, ...actions])), except(role, appBar(text, left)));
