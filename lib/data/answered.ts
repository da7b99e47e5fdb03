import type { AppEvent, PlainEvent } from './events.ts';
import type { RouteStack } from './routes.ts';
import type { State } from './state.ts';

/** Everything that a screen asked for when it opened has been answered, if only by a failure: what isn't there now won't come. */
export const screenAnswered = (routeKey: string): AppEvent => ({ type: 'SCREEN_ANSWERED', routeKey });
export const isScreenAnswered = (state: State, routeKey: string) => routeKey in state.answered;

/** A screen that opens anew begins anew, also where its route has the same key again. */
export function answered(state: State['answered'] = {}, event: PlainEvent, routes: RouteStack): State['answered'] {
  if (event.type === 'SCREEN_ANSWERED') return { ...state, [event.routeKey]: true };
  const left = Object.keys(state).filter(key => routes.some(route => route.key === key));
  return left.length < Object.keys(state).length ? Object.fromEntries(left.map(key => [key, true])) : state;
}
