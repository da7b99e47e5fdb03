import { use } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { ScreenContext } from '../place.ts';
import { useServices } from '../store.ts';
import { textStyle } from '../styles.ts';
import { usePaging } from './paging.ts';

/** Under the rows of a list: that some are on their way, or that they couldn't be had. */
export function ListEnd({ bindingId, fetched }: { readonly bindingId: string; readonly fetched: boolean }) {
  const { loading, failed } = usePaging(bindingId);
  const { paging } = use(ScreenContext);
  if (failed) return <Failed retry={paging.retry} />;
  return loading || !fetched ? <Loading /> : null;
}

export const Loading = () => <ActivityIndicator aria-label="Loading" color="#999999" style={{ padding: 10 }} />;

export function Failed({ retry }: { readonly retry: () => void }) {
  const { branding } = useServices().getApp();
  const text = (color: string) => textStyle({ color, fontSize: 14, fontFamily: '@body' }, branding);
  return (
    <View role="alert" style={styles.failed}>
      <Text style={text('@text')}>The list could not be loaded.</Text>
      <Pressable role="button" onPress={retry} style={({ pressed }) => [styles.retry, pressed && { opacity: 0.7 }]}>
        <Text style={text('@primary')}>Try again</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { alignItems: 'center', padding: 10 },
  retry: { minHeight: 44, minWidth: 44, justifyContent: 'center' },
});
