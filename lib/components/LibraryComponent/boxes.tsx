import { Platform, StyleSheet, Text, View } from 'react-native';
import type { LibraryComponentManifest } from '../../definition/manifest.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { Press } from '../../platform/view/Press.tsx';

interface Props {
  readonly object: ObjectDefinition;
  readonly manifest?: LibraryComponentManifest;
  readonly onResetComponent: () => void;
}

/** Stands in for a component that failed, until it is tapped. */
export function LibraryComponentError({ object, manifest, onResetComponent }: Props) {
  const { libraryName, componentName } = object.attributes ?? {};
  return (
    <Press role="button" onPress={onResetComponent} style={styles.box}>
      <Text style={styles.text}>Error rendering: {manifest?.displayName ?? `${libraryName}.${componentName}`}</Text>
      <Text style={[styles.text, { fontWeight: 'bold' }]}>{Platform.OS === 'web' ? 'Click' : 'Tap'} to reset</Text>
    </Press>
  );
}

export const MissingComponent = ({ name }: { readonly name: string }) => (
  <View style={styles.box}>
    <Text style={styles.text}>Missing component: {name}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { padding: 5, backgroundColor: '#fcc', borderWidth: 1, borderColor: '#d00' },
  text: { color: '#d00' },
});
