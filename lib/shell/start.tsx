import '../platform/intl';
import './objectTypes.ts';
import { registerRootComponent } from 'expo';
import { type FontSource, loadAsync } from 'expo-font';
import { restartSession } from '../data/authSlice.ts';
import type { Services } from '../data/services.ts';
import { getFirstRoute, getLinkedRoutes } from '../navigation/links.ts';
import { followPushes } from '../navigation/pushes.ts';
import { getLaunchLink, onLink } from '../platform/incomingLinks';
import { Runner } from './Runner.tsx';
import { type Build, createServices } from './services.ts';

interface Start extends Build {
  readonly fonts?: { readonly [family: string]: FontSource };
}

/** Turns an app definition into a running app. */
export function startRunner({ fonts = {}, ...build }: Start) {
  const push = {};
  const services = createServices(build, push);
  registerRootComponent(() => <Runner services={services} />);
  const drawn = loadAsync(fonts).catch(error => console.warn('Fonts could not be loaded:', error));
  void open(services, drawn).then(() => followPushes(services, push));
}

/** Opens the first screen, once everything is there for which it would have to be drawn again. */
async function open(services: Services, drawn: Promise<void>) {
  const { dispatch, restored } = services.getStore();
  await Promise.all([restored, drawn]);
  await dispatch(restartSession());
  const go = (url?: string | null) => {
    const routes = getLinkedRoutes(url, services);
    if (routes) dispatch({ type: 'REPLACE_ROUTES', routes });
    return routes;
  };
  if (!go(await getLaunchLink())) dispatch({ type: 'REPLACE_ROUTES', routes: [getFirstRoute(services)] });
  onLink(go);
}
