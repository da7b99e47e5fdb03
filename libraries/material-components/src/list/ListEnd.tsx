import { useEffect } from 'react';
import { ActivityIndicator, View } from 'react-native';
import type { LibraryPaging, Scroll } from '../../../../lib/definition/library.ts';
import { useListEnd } from '../../../../lib/platform/view/listEnd.ts';
import { Text } from '../../../kit/Text.tsx';
import { shade, space, state } from '../../../tokens.ts';
import { Button } from '../Button/Button.tsx';

interface Look {
  readonly color?: string;
}
export const Loading = ({ color = state.busy }: Look) => <ActivityIndicator aria-label="Loading" color={color} style={{ padding: space.l }} />;

interface Props extends Look {
  readonly paging?: LibraryPaging;
  readonly scroll?: Scroll;
  /** There are rows, or it is known that there are none. */
  readonly fetched: boolean;
  /** Some of the fetched rows are hidden: where nothing scrolls, more of them are asked for. */
  readonly searching: boolean;
}

/** Under the last row: asks for more when it comes into view, and tells that more is on its way, or couldn't be had. */
export function ListEnd({ color, paging, scroll, fetched, searching }: Props) {
  const loadMore = paging?.loading || paging?.failed || paging?.ended ? undefined : paging?.loadMore;
  const end = useListEnd(scroll, loadMore);
  useEffect(() => {
    if (!scroll && searching) loadMore?.();
  });
  return (
    <View ref={end}>
      {(paging?.loading || (!fetched && !paging?.failed)) && <Loading color={color} />}
      {paging?.failed && !paging.ended && (
        <View role="alert" style={{ alignItems: 'center', gap: space.s, padding: space.l }}>
          <Text kind="label" color={color ?? shade.quiet} center>
            The list could not be loaded.
          </Text>
          <Button type="outlined" sizing="small" primaryColor={color} text="Try again" action={paging.retry} />
        </View>
      )}
    </View>
  );
}
