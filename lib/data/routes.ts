import { hashObject } from './hash.ts';
import type { Params } from './state.ts';

/** The two screens that no definition contains. */
export const TARGET_FORGOT_PASSWORD = 'runtime.forgotPassword';
export const TARGET_RESET_PASSWORD = 'runtime.resetPassword';

export interface RouteRequest {
  readonly target: string;
  readonly params?: Params;
  readonly transition?: string;
  /** Without an animation. */
  readonly still?: boolean;
  /** The params by which the screen knows what it is about. Without these all count. */
  readonly subjects?: readonly string[];
}
export interface Route extends RouteRequest {
  /** The same screen with the same records has the same key again: so it finds what was typed on it before a restart. */
  readonly key: string;
  readonly params: Params;
  /** Opened while somebody was signed in. */
  readonly isPrivate?: boolean;
  /** The session has ended in which the route was opened: the next screen takes its place. */
  readonly ended?: boolean;
  /** Off the stack, and drawn until its animation has ended. */
  readonly leaving?: boolean;
  /** How many notifications have led to the route while it was open. The screen fetches its records again for each. */
  readonly calls?: number;
}
/** The top route first. */
export type RouteStack = readonly Route[];
export type RouteEvent =
  /**
   * `from`: the route on which the user has tapped. It hands on its params to the new route. Once the user has left it, nothing opens,
   * unless the session has ended: no screen of that session may stay.
   */
  | { readonly type: 'NAVIGATE'; readonly route: RouteRequest; readonly from?: Route }
  /** The user has tapped a notification. */
  | { readonly type: 'OPEN_NOTIFICATION'; readonly route: RouteRequest }
  /** Starts over: the first screen of the app, or the two screens of a link. The top one first. */
  | { readonly type: 'REPLACE_ROUTES'; readonly routes: readonly RouteRequest[] }
  /** `isEarned`: an action list that has done something goes back at its end. That is no second half of a double tap. */
  | { readonly type: 'BACK'; readonly from: Route; readonly isEarned?: boolean }
  | { readonly type: 'GONE'; readonly key: string }
  | { readonly type: 'RETURN'; readonly depth: number; readonly still?: boolean }
  | { readonly type: 'LOGOUT' };

export const standing = (stack: RouteStack) => stack.filter(route => !route.leaving);

/** The new-password screen is left by setting one. */
export const isForced = (route?: Route) => route?.target === TARGET_RESET_PASSWORD;

export function routes(stack: RouteStack, event: RouteEvent | { readonly type: '' }, isPrivate: boolean): RouteStack {
  const [top, ...beneath] = standing(stack);
  const leaving = stack.filter(route => route.leaving);
  const make = (request: RouteRequest, others: RouteStack, params = { ...request.params }): Route => ({
    ...request,
    params,
    isPrivate,
    key: freeKey(others, keyOf(request.target, params)),
  });
  // Whatever opens while the new-password screen is there waits beneath it.
  const forced = top && isForced(top) && !top.ended ? [top] : [];
  /** Where the user is: being made to set a new password is no leaving. */
  const current = forced.length ? beneath[0] : top;
  const push = (route: Route) => {
    if (!top || forced.length) return [...forced, ...leaving, route, ...beneath];
    return [route, ...leaving, top.ended ? { ...top, leaving: true } : top, ...beneath];
  };
  switch (event.type) {
    case 'NAVIGATE':
      if (event.from && !isSameVisit(event.from, current) && !current?.ended) return stack;
      return push(make(event.route, stack, { ...(!current?.ended && current?.params), ...event.route.params }));
    case 'OPEN_NOTIFICATION':
      if (!current || !isSame(current, event.route)) return push(make({ ...event.route, still: true }, stack));
      return stack.map(route => (route === current ? { ...route, calls: (route.calls ?? 0) + 1 } : route));
    case 'REPLACE_ROUTES':
      return [...forced, ...event.routes.reduceRight<RouteStack>((made, route) => [make({ ...route, still: true }, [...made, ...stack]), ...made], [])];
    case 'BACK': // Removes its own route, never a newer one and never the last. One at a time: a double tap goes back once.
      if (!beneath.length) return stack;
      if (!isSameVisit(event.from, top)) return stack.filter(route => !isSameVisit(event.from, route) || route.leaving);
      return leaving.length && !event.isEarned ? stack : routes(stack, { type: 'RETURN', depth: beneath.length }, isPrivate);
    case 'RETURN':
      if (event.depth < 1 || event.depth > beneath.length) return stack;
      return [...leaving, { ...top!, leaving: true, still: event.still }, ...beneath.slice(-event.depth)];
    case 'GONE':
      return stack.some(route => route.key === event.key && route.leaving) ? stack.filter(route => route.key !== event.key || !route.leaving) : stack;
    case 'LOGOUT':
      return top ? [{ ...top, ended: top.isPrivate }, ...beneath.filter(route => !route.isPrivate)] : stack;
    default:
      return stack;
  }
}

/** Whether the route is still the one on which the user was. The next visit of the same screen has the same key, but params of its own: `make` copies them. */
export const isSameVisit = (from: Route, route?: Route) => from.params === route?.params;
export const isOpen = (stack: RouteStack, route: Route) => stack.some(one => isSameVisit(route, one));

/** A notification about another chat is one for another screen. */
const isSame = (top: Route, { target, params = {}, subjects = Object.keys(params) }: RouteRequest) =>
  top.target === target && subjects.every(key => !(key in params && key in top.params) || String(top.params[key]) === String(params[key]));

/** The screen, and then the params as a list in JSON. */
const keyOf = (target: string, params: Params) => target + hashObject(params);
/** The screen that a key begins with. What was typed is kept by the key, also when the route is gone. */
export const targetOf = (key: string) => key.slice(0, key.indexOf('['));

function freeKey(stack: RouteStack, name: string) {
  let key = name;
  for (let n = 2; stack.some(route => route.key === key); n++) key = `${name} ${n}`;
  return key;
}
