import { getFirstRoute } from '../data/firstRoute.ts';
import type { RouteRequest } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { transitions } from '../definition/action.ts';

/** A route from outside the app opens like one that was tapped, if it doesn't say otherwise. */
export const getRoute = (route: RouteRequest): RouteRequest => ({ transition: transitions.PUSH, ...route });

/** What a link into the app says: the screen to open, the one beneath it, and its params. */
interface DeepLink {
  readonly screen?: string;
  readonly prevScreen?: string;
  readonly params?: { readonly [name: string]: string };
  readonly [member: string]: unknown;
}

export function parseURL(url = ''): DeepLink {
  const last = url.slice(url.lastIndexOf('/') + 1);
  const { params, ...members } = Object.fromEntries(new URLSearchParams(last.slice(last.indexOf('?') + 1)));
  return params === undefined ? members : { ...members, params: readParams(params) };
}

function readParams(text: string): { readonly [name: string]: string } {
  try {
    return Object.fromEntries(
      Object.entries(JSON.parse(text)).map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
    );
  } catch {
    return {};
  }
}

/** The screen that a link names, and the one beneath it. Nothing for a link that names none of the app's. */
export function getLinkedRoutes(url: string | null | undefined, services: Services): readonly RouteRequest[] | undefined {
  const { components } = services.getApp();
  const { screen = '', prevScreen = '', params } = parseURL(url ?? '');
  if (!Object.hasOwn(components, screen)) return undefined;
  const beneath = Object.hasOwn(components, prevScreen) ? { target: prevScreen } : getFirstRoute(services);
  return [getRoute({ target: screen, params }), beneath];
}
