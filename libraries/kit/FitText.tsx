import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { LEAST, oneLine, Text } from './Text.tsx';
import { typeface } from './typeface.ts';

/** One line whose letters get smaller before it is cut. Phones do that by themselves. */
export function FitText({ kind, style, ...props }: ComponentProps<typeof Text>) {
  const { fontSize = LEAST } = typeface(kind, StyleSheet.flatten(style));
  return <Text {...props} {...oneLine} kind={kind} adjustsFontSizeToFit minimumFontScale={Math.min(1, LEAST / fontSize)} style={style} />;
}
