import { memo, useEffect, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TopScreenContext } from '../components/contexts.ts';
import { useServices, useStore, useValue } from '../components/useStore.ts';
import type { Read } from '../data/remember.ts';
import { type Route, standing, TARGET_FORGOT_PASSWORD, TARGET_RESET_PASSWORD } from '../data/routes.ts';
import { transitions } from '../definition/action.ts';
import { RESPONSIVE } from '../definition/screen.ts';
import { ResponsiveScreen } from '../screen/ResponsiveScreen.tsx';
import { Screen } from '../screen/Screen.tsx';
import { followBack } from './back';
import { ErrorScreen, ScreenGuard } from './ErrorScreen.tsx';
import { Moving } from './Moving';
import { ForgotPassword } from './passwords/ForgotPassword.tsx';
import { ResetPassword } from './passwords/ResetPassword.tsx';
import { AWAY, BENEATH, getPath, getTiming, TOP } from './transitions.ts';

const routesOf = (read: Read) => read(state => state.routes);

/** Draws the top screen and the one beneath it. While a screen leaves, the one that appears is enough. */
export function Navigator({ transitionStyle = Platform.OS }: { transitionStyle?: string }) {
  const services = useServices();
  const stack = useValue(routesOf);
  useEffect(() => followBack(services), [services]);
  const [top, beneath] = standing(stack);
  const last = stack[0]?.leaving ? top : beneath;
  const shown = last ? stack.slice(0, stack.indexOf(last) + 1) : stack;
  const layers = shown.map((route, i) => {
    // A screen whose session has ended is removed once the next screen covers it.
    const at = route === top ? TOP : route.leaving && !(route.ended && i) ? AWAY : BENEATH;
    return <Layer key={route.key} route={route} over={shown[i - 1]} at={at} android={transitionStyle === 'android'} />;
  });
  return <View style={styles.root}>{layers.reverse()}</View>;
}

/** A screen that is where it belongs, or on its way there: no navigation waits for another. */
const Layer = memo(function Layer({ route, over, at, android }: { route: Route; over?: Route; at: number; android: boolean }) {
  const { dispatch, getState } = useStore();
  const path = getPath(route.transition, over?.transition, { window: useWindowDimensions(), android });
  const [content] = useState(() => (
    <ScreenGuard route={route}>
      <Content route={route} />
    </ScreenGuard>
  ));
  const [from] = useState(at === TOP && !route.still ? AWAY : at);
  // The screen beneath gives way, or comes back, as fast as the screen above it moves.
  const moved = (at !== AWAY && over) || route;
  const onArrive = () => {
    if (route.leaving) dispatch({ type: 'GONE', key: route.key });
    else if (at === TOP && getState().auth.userUsedTemporaryLogin)
      dispatch({ type: 'NAVIGATE', route: { target: TARGET_RESET_PASSWORD, transition: transitions.MODAL } });
  };
  return (
    <Moving path={path} at={at} from={from} duration={moved.still ? 0 : getTiming(moved.transition)} onArrive={onArrive}>
      <TopScreenContext value={at !== BENEATH}>{content}</TopScreenContext>
    </Moving>
  );
});

function Content({ route }: { route: Route }) {
  const { components } = useServices().getApp();
  if (route.target === TARGET_FORGOT_PASSWORD) return <ForgotPassword route={route} />;
  if (route.target === TARGET_RESET_PASSWORD) return <ResetPassword route={route} />;
  const component = Object.hasOwn(components, route.target) && components[route.target];
  if (!component) return <ErrorScreen message="Screen Missing" route={route} />;
  const Draw = component.layoutVersion === RESPONSIVE ? ResponsiveScreen : Screen;
  return <Draw component={component} route={route} />;
}

const styles = StyleSheet.create({ root: { flex: 1, backgroundColor: '#222', overflow: 'hidden' } });
