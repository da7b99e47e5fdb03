import { StyleSheet, Text, View } from 'react-native';
import type { Context } from '../../bindings/context.ts';
import { solveBindings } from '../../bindings/solveBindings.ts';
import type { LibraryComponentManifest } from '../../definition/manifest.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

const manifest: LibraryComponentManifest = {
  props: [
    {
      name: 'emptyStateTitleText',
      displayName: 'Title Text',
      type: 'text',
      styles: { fontSize: 18, fontWeight: '500', fontStyle: 'normal', fontFamily: '@heading', color: '#656565' },
    },
    {
      name: 'emptyStateBodyText',
      displayName: 'Body Text',
      type: 'text',
      styles: { fontSize: 12, fontWeight: '300', fontStyle: 'normal', fontFamily: '@body', color: '#757575' },
    },
  ],
};

/** The texts of a table without rows, with their looks. */
export const solveEmptyState = (object: ObjectDefinition, context: Context): EmptyStateProps =>
  solveBindings({ ...object, libraryComponentManifest: manifest }, context).componentProps ?? {};

export interface EmptyStateProps {
  readonly emptyStateTitleText?: string;
  readonly emptyStateBodyText?: string;
  readonly styles?: { readonly [prop: string]: object };
}

export const EmptyState = ({ height, emptyStateTitleText, emptyStateBodyText, styles: given = {} }: EmptyStateProps & { readonly height?: number }) => (
  <View style={[styles.stage, { height }]}>
    <Text style={[styles.text, given.emptyStateTitleText]}>{emptyStateTitleText}</Text>
    <Text style={[styles.text, given.emptyStateBodyText]}>{emptyStateBodyText}</Text>
  </View>
);

const styles = StyleSheet.create({
  stage: { padding: 16, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
