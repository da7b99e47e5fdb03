import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useServices } from '../components/useStore.ts';
import type { ScreenDefinition } from '../definition/screen.ts';

/** The picture behind everything on a screen. */
export function Background({ component }: { component: ScreenDefinition }) {
  const { backgroundImage, backgroundSize = 'cover', backgroundPositionX = 'center', backgroundPositionY = 'center' } = component;
  const { getAssetURL } = useServices();
  const window = useWindowDimensions();
  const [source] = useState(() => getAssetURL(backgroundImage!, { fit: 'crop', w: window.width, h: window.height }));
  const position = { ...sides[backgroundPositionX], ...sides[backgroundPositionY] };
  return <Image accessibilityLabel="" source={source} contentFit={backgroundSize} contentPosition={position as 'center'} style={StyleSheet.absoluteFill} />;
}

/** What isn't named stays in the middle. */
const sides: { readonly [side: string]: object } = { left: { left: 0 }, right: { right: 0 }, top: { top: 0 }, bottom: { bottom: 0 } };
