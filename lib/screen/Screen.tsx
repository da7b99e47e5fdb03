import { memo, type ReactNode, use, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, KeyboardAvoidingView, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalizeColor } from '../bindings/theme.ts';
import { ActiveContext, ScreenContext, type ScreenHandle, StandpointContext, TopScreenContext } from '../components/contexts.ts';
import { Objects } from '../components/objects.tsx';
import { createScene } from '../components/scene.ts';
import { Scroller, ScrollerContext } from '../components/scroller.ts';
import { SceneContext, useServices } from '../components/useStore.ts';
import { useWindowSize } from '../components/windowSize.ts';
import type { Route } from '../data/routes.ts';
import { getDeviceType } from '../definition/deviceType.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';
import { isPWAOnIOS } from '../platform/isPWA';
import { notePress } from '../platform/view/doubleTap.ts';
import { Background } from './Background.tsx';
import { ScreenController } from './controller.ts';
import { isMobileWeb } from './isMobileWeb';
import { getPaddings } from './paddings.ts';
import { usePull } from './pull';
import { Refused } from './Refused.tsx';

/** How each visit of a screen was scrolled when the screen was last drawn: one that lies deeper in the stack is drawn anew when its user comes back. */
const scrollers = new WeakMap<Route['params'], Scroller>();

/** The body, which scrolls, and above it what stays in its place. */
export const Screen = memo(function Screen({ component, route }: { component: ScreenDefinition; route: Route }) {
  const services = useServices();
  const onTop = use(TopScreenContext);
  const [controller] = useState(() => new ScreenController(component, route, services));
  const [scene] = useState(() => createScene(services.getStore()));
  const [scroller] = useState(() => new Scroller(component.reverseScroll, scrollers.get(route.params)));
  useEffect(() => {
    controller.open();
    return () => {
      controller.close();
      scrollers.set(route.params, scroller);
    };
  }, [controller]);
  const loaded = useSyncExternalStore(controller.subscribe, () => controller.loaded);
  const refusal = useSyncExternalStore(controller.subscribe, () => controller.refusal);
  const [scrollEnabled, setScrollEnabled] = useState(true);
  // Another kind of window may show other objects.
  const deviceType = getDeviceType(useWindowSize().width);
  const standpoint = useMemo(() => ({ route }), [route, deviceType]);
  const handle = useMemo<ScreenHandle>(
    () => ({
      component,
      setDirty: controller.setDirty,
      hold: scene.hold,
      paging: controller.paging,
      setScrollEnabled,
    }),
    [component, controller, scene],
  );
  const { branding } = services.getApp();
  const { fixed, content } = getPaddings(useSafeAreaInsets(), isMobileWeb(), isPWAOnIOS());
  const filling = useMemo(() => component.layout.fixed.map(fill), [component]);

  if (refusal) return <Refused refusal={refusal} route={route} />;
  // Android's keyboard too lies over the app, which reaches beneath the system's bars: both phones need the padding.
  return (
    <View style={[styles.root, { backgroundColor: normalizeColor(component.backgroundColor || '@background', branding) }]}>
      {component.backgroundImage && <Background component={component} />}
      {onTop && <Bar style={component.statusBarStyle} />}
      <StandpointContext value={standpoint}>
        <ScreenContext value={handle}>
          <SceneContext value={scene}>
            <ActiveContext value={loaded && onTop}>
              <KeyboardAvoidingView behavior="padding" style={styles.root}>
                <Body {...{ component, controller, scroller, scrollEnabled }} style={content}>
                  <Objects objects={component.layout.body} />
                </Body>
              </KeyboardAvoidingView>
              <View style={[styles.fixed, fixed]}>
                <KeyboardAvoidingView behavior="padding" enabled={component.keyboardBehavior === 'avoid'} style={styles.through}>
                  <Objects objects={filling} />
                </KeyboardAvoidingView>
              </View>
            </ActiveContext>
          </SceneContext>
        </ScreenContext>
      </StandpointContext>
    </View>
  );
});

const fill = (node: ObjectDefinition): ObjectDefinition => ({ ...node, layout: { ...node.layout, height: '100%' } });

const Bar = ({ style }: { style: ScreenDefinition['statusBarStyle'] }) => (
  <StatusBar barStyle={style === 'light' ? 'light-content' : style === 'dark' ? 'dark-content' : 'default'} hidden={style === 'hidden'} />
);

interface BodyProps {
  readonly component: ScreenDefinition;
  readonly controller: ScreenController;
  readonly scroller: Scroller;
  readonly scrollEnabled: boolean;
  readonly style: { readonly paddingTop: number };
  readonly children: ReactNode;
}

function Body({ component, controller, scroller, scrollEnabled, style, children }: BodyProps) {
  const pull = usePull(controller, style.paddingTop);
  const loadMore = () => {
    if (controller.loaded && scroller.isAtEnd()) controller.paging.loadMore();
  };
  const resized = (to: Parameters<Scroller['resized']>[0]) => {
    scroller.resized(to, controller.loaded);
    loadMore();
  };
  // A page that doesn't fill the view moves nothing. By then its rows are drawn.
  useEffect(() => controller.subscribe(() => void setTimeout(loadMore, 100)), [controller]);
  return (
    <ScrollView
      ref={scroller.view}
      style={styles.body}
      contentContainerStyle={styles.content}
      scrollEnabled={scrollEnabled}
      scrollEventThrottle={16}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      refreshControl={isListScreen(component) ? pull : undefined}
      onScroll={({ nativeEvent }) => {
        scroller.scrolled(nativeEvent);
        loadMore();
      }}
      onLayout={({ nativeEvent }) => resized({ height: nativeEvent.layout.height })}
      onContentSizeChange={(_width, end) => resized({ end })}
    >
      <View ref={scroller.content} style={[styles.content, style]}>
        <ScrollerContext value={scroller}>{children}</ScrollerContext>
        <Cover scroller={scroller} />
      </View>
    </ScrollView>
  );
}

/** Lies over what has just moved: a finger on its way to something there would meet its neighbour. */
function Cover({ scroller }: Pick<BodyProps, 'scroller'>) {
  const top = useSyncExternalStore(scroller.subscribe, () => scroller.covered);
  const note = ({ nativeEvent }: GestureResponderEvent) => {
    notePress(nativeEvent);
    return false;
  };
  // Phones leave out a view that shows nothing, and would let the finger through.
  return top !== undefined && <View collapsable={false} onStartShouldSetResponder={note} style={[StyleSheet.absoluteFill, { top }]} />;
}

/** Whether one list makes up the body. */
const isListScreen = ({ layout: { body } }: ScreenDefinition) =>
  body[0]?.children?.filter(({ type, attributes }) => type === objectTypes.LIST && attributes?.listType !== 'grid').length === 1;

const styles = StyleSheet.create({
  root: { flex: 1, overflow: 'hidden' },
  body: { flex: 1, overflowAnchor: 'none' } as object, // Lists hold their place themselves; with the browser's help they would move twice.
  content: { flexGrow: 1 },
  fixed: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  through: { flex: 1, pointerEvents: 'box-none' },
});
