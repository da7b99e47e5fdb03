import { use } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useListEnd } from '../../platform/view/listEnd.ts';
import { Press } from '../../platform/view/Press.tsx';
import { ScreenContext } from '../contexts.ts';
import { Note } from '../Note.tsx';
import { ScrollerContext } from '../scroller.ts';
import { usePaging } from './paging.ts';

/** Under the rows of a list: asks for more when it comes into view, and tells that some are on their way, or couldn't be had. */
export function ListEnd({ bindingId, fetched }: { readonly bindingId: string; readonly fetched: boolean }) {
  const { loading, failed, ended } = usePaging(bindingId);
  const { paging } = use(ScreenContext);
  const end = useListEnd(use(ScrollerContext), loading || failed || ended ? undefined : () => paging.loadMore(bindingId));
  // All rows are there, and only newer ones couldn't be had: a notice would push aside what somebody is about to tap.
  if (failed && ended) return null;
  if (failed) return <Failed retry={paging.retry} />;
  return loading || !fetched ? <Loading /> : <View ref={end} />;
}

export const Loading = () => <ActivityIndicator aria-label="Loading" color="#999999" style={{ padding: 10 }} />;

export const Failed = ({ retry, text = 'The list could not be loaded.' }: { readonly retry: () => void; readonly text?: string }) => (
  <View role="alert" style={styles.failed}>
    <Note>{text}</Note>
    <Press role="button" onPress={retry} style={({ pressed }) => [styles.retry, pressed && { opacity: 0.7 }]}>
      <Note color="@primary">Try again</Note>
    </Press>
  </View>
);

const styles = StyleSheet.create({
  failed: { alignItems: 'center', padding: 10 },
  retry: { minHeight: 44, minWidth: 44, justifyContent: 'center' },
});
