import { useFonts } from 'expo-font';
import { type ComponentType, useEffect, useReducer } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { components } from '../components.ts';
import { fonts } from '../fonts.ts';
import { Text } from '../kit/Text.tsx';
import { branding, elevation, shade, size, space } from '../tokens.ts';
import { redraw } from './sample.ts';
import { states } from './states.ts';
import { useScroll } from './useScroll.ts';

const fromEdgeToEdge = ['AppBar', 'TabNavigator', 'SimpleList', 'CardList', 'ImageList', 'HorizontalImageList', 'QrCodeScanner'];
const runtime = {
  active: true,
  topScreen: true,
  _fonts: { body: branding.body, heading: branding.heading },
  _width: 375,
  _height: 240,
  getFlags: () => ({ hasUpdatedLoadingStates: true }),
};

/** Every component in each of its states. "#Button" after the address shows that one alone. */
export function Gallery() {
  const [ready] = useFonts(fonts);
  const [, draw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    redraw.add(draw);
    return () => void redraw.delete(draw);
  }, []);
  const { scroll, view, content } = useScroll();
  const wanted = globalThis.location?.hash.slice(1);
  const shown = Object.values(components)
    .flatMap(library => Object.entries<ComponentType<any>>(library))
    .filter(([name]) => !wanted || name === wanted);
  if (!ready) return null;
  return (
    <SafeAreaProvider>
      <ScrollView {...view} scrollEventThrottle={16} style={{ backgroundColor: shade.wash }}>
        <View ref={content} style={styles.page}>
          {shown.map(([name, Component]) => (
            <View key={name} style={{ gap: space.l }}>
              <Text kind="headline" role="heading" style={{ paddingHorizontal: space.l, paddingTop: space.xl }}>
                {name}
              </Text>
              {Object.entries(states[name] ?? {}).map(([state, props]) => (
                <View key={state}>
                  <Text kind="caption" color={shade.quiet} style={{ paddingHorizontal: space.l, paddingBottom: space.s }}>
                    {state}
                  </Text>
                  <View style={!fromEdgeToEdge.includes(name) && styles.inset}>
                    <Component {...runtime} _scroll={scroll} {...props} />
                  </View>
                </View>
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: size.page, alignSelf: 'center', paddingBottom: space.xxl, backgroundColor: branding.background, boxShadow: elevation.card },
  inset: { paddingHorizontal: space.l, alignItems: 'flex-start' },
});
