import { useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { layOut } from '../components/responsive/layOut.ts';
import { useServices } from '../components/useStore.ts';
import { useWindowSize } from '../components/windowSize.ts';
import type { Route } from '../data/routes.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { Screen } from './Screen.tsx';

/** A screen that has another layout for each size of the window. */
export function ResponsiveScreen({ component, route }: { component: ScreenDefinition; route: Route }) {
  const { getApp } = useServices();
  const { width } = useWindowSize();
  const { top, bottom } = useSafeAreaInsets();
  const laidOut = useMemo(() => layOut(component, getApp(), { width, top, bottom }), [component, getApp, width, top, bottom]);
  return <Screen component={laidOut} route={route} />;
}
