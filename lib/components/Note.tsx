import { Text } from 'react-native';
import { textStyle } from './styles.ts';
import { useServices } from './useStore.ts';

/** What the runtime says by itself, in the app's font. */
export function Note({ children, color = '@text' }: { readonly children: string; readonly color?: string }) {
  const look = { color, fontSize: 14, fontFamily: '@body', textAlignment: 'center' };
  return <Text style={textStyle(look, useServices().getApp().branding)}>{children}</Text>;
}
