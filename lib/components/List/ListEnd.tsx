import { use } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { ScreenContext } from '../place.ts';
import { useServices } from '../store.ts';
import { textStyle } from '../styles.ts';
import { usePaging } from './paging.ts';

/** Under the rows: that some are on their way, or that they couldn't be had. */
export function ListEnd({ bindingId, fetched }: { readonly bindingId: string; readonly fetched: boolean }) {
  const { loading, failed } = usePaging(bindingId);
  if (failed) return <Failed />;
  return loading || !fetched ? <ActivityIndicator aria-label="Loading" color="#999999" style={{ padding: 10 }} /> : null;
}

function Failed() {
  const { paging } = use(ScreenContext);
  const { branding } = useServices().getApp();
  const text = (color: string) => textStyle({ color, fontSize: 14, fontFamily: '@body' }, branding);
  return (
    <View role="alert" style={styles.failed}>
      <Text style={text('@text')}>The list could not be loaded.</Text>
      <Pressable role="button" onPress={paging.retry} style={({ pressed }) => [styles.retry, pressed && { opacity: 0.7 }]}>
        <Text style={text('@primary')}>Try again</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { alignItems: 'center', padding: 10 },
  retry: { minHeight: 44, minWidth: 44, justifyContent: 'center' },
});
