import { getAuthenticated, getInitialComponentId } from './authSlice.ts';
import { type Route, type RouteRequest, standing } from './routes.ts';
import type { Services } from './services.ts';

/** Where whoever is or isn't signed in begins. */
export const getFirstRoute = ({ getApp, getStore, getDatasources }: Services): RouteRequest => ({
  target: getInitialComponentId(getApp(), getAuthenticated(getStore().getState(), getDatasources()) ?? false),
});

/** Out of a screen that has nothing to show: back, or to the first screen where nothing lies beneath. */
export function leave(route: Route, services: Services) {
  const { dispatch, getState } = services.getStore();
  const isLast = standing(getState().routes).length < 2;
  dispatch(isLast ? { type: 'REPLACE_ROUTES', routes: [getFirstRoute(services)] } : { type: 'BACK', from: route });
}
