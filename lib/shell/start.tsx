import '../platform/intl';
import './objectTypes.ts';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { registerRootComponent } from 'expo';
import { I18nManager } from 'react-native';
import { restartSession } from '../data/authSlice.ts';
import { getFirstRoute } from '../data/firstRoute.ts';
import type { RouteRequest } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { getLinkedRoutes, getRoute } from '../navigation/links.ts';
import { followPushes, registerUser } from '../navigation/pushes.ts';
import { followTop } from '../navigation/top.ts';
import { type Fonts, loadFonts } from '../platform/fonts';
import { getLaunchLink, onLink } from '../platform/incomingLinks';
import { initTracing } from '../platform/tracing.ts';
import { type Look, Runner } from './Runner.tsx';
import { type Build, createServices } from './services.ts';

/** Of the runtime, whichever app it runs: the first thing to know about a log. */
const VERSION = '1.0.0';

interface Start extends Build, Look {
  /** The first screens need none of the others. */
  readonly fonts?: { readonly first: Fonts; readonly others: Fonts };
  /** Opens over the first screen. */
  readonly initialRoute?: RouteRequest;
  readonly onRoute?: (route: { readonly componentId: string }) => void;
  /** Under which the device gets its pushes, where that is known beforehand. */
  readonly deviceId?: string;
  readonly skipNotifications?: boolean;
}

/** Turns an app definition into a running app. */
export function startRunner(start: Start): Services {
  const { fonts, deviceId, initialRoute, onRoute, skipNotifications } = start;
  void initTracing(start.settings.dsn);
  console.info(`Runtime ${VERSION}`);
  keepLeftAndRight();

  const push = { deviceId };
  const services = createServices(start, push);
  if (onRoute) followTop(services.getStore(), onRoute);
  // Phones wake up on the screen that was open days ago, and nothing else tells it the time.
  setInterval(() => services.getStore().dispatch({ type: 'MINUTE_PASSED' }), 60_000);
  registerRootComponent(() => <Runner services={services} {...start} />);
  const drawn = loadFonts({ ...fonts?.first }, { ...fonts?.others, ...MaterialIcons.font }).catch(error => console.warn('Fonts could not be loaded:', error));
  void open(services, drawn, initialRoute).then(() => (skipNotifications ? registerUser(services) : followPushes(services, push)));
  return services;
}

/** Definitions say themselves what is left and right, whatever the device's language. */
function keepLeftAndRight() {
  try {
    I18nManager.allowRTL(false);
    I18nManager.forceRTL(false);
  } catch (error) {
    console.error('Error on disable RTL mirroring', error);
  }
}

/** Opens the first screen, once everything is there for which it would have to be drawn again. */
async function open(services: Services, drawn: Promise<void>, initialRoute?: RouteRequest) {
  const { dispatch, restored } = services.getStore();
  await Promise.all([restored, drawn]);
  await dispatch(restartSession());
  const openLink = (url?: string | null) => {
    const routes = getLinkedRoutes(url, services);
    if (routes) dispatch({ type: 'REPLACE_ROUTES', routes });
    return routes;
  };
  const first = getFirstRoute(services);
  if (!openLink(await getLaunchLink())) dispatch({ type: 'REPLACE_ROUTES', routes: initialRoute ? [getRoute(initialRoute), first] : [first] });
  onLink(openLink);
}
