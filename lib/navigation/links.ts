import { parseURL } from '../actions/deviceNotifications.ts';
import { getFirstRoute } from '../data/firstRoute.ts';
import type { RouteRequest } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { transitions } from '../definition/action.ts';

/** A route from outside the app opens like one that was tapped, if it doesn't say otherwise. */
export const getRoute = (route: RouteRequest): RouteRequest => ({ transition: transitions.PUSH, ...route });

export { getFirstRoute };

/** The screen that a link names, and the one beneath it. Nothing for a link that names none of the app's. */
export function getLinkedRoutes(url: string | null | undefined, services: Services): readonly RouteRequest[] | undefined {
  const { components } = services.getApp();
  const { screen = '', prevScreen = '', params } = parseURL(url ?? '');
  if (!Object.hasOwn(components, screen)) return undefined;
  const beneath = Object.hasOwn(components, prevScreen) ? { target: prevScreen } : getFirstRoute(services);
  return [getRoute({ target: screen, params }), beneath];
}
