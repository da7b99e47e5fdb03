import { useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Grid } from '../../../kit/Grid.tsx';
import { EmptyListWrapper } from '../EmptyListWrapper/EmptyListWrapper.tsx';
import { ListEnd } from '../list/ListEnd.tsx';
import { ListHeader } from '../list/ListHeader.tsx';
import { SearchBarWrapper } from '../list/SearchBarWrapper.tsx';
import { useSearch } from '../list/useSearch.ts';
import { Cell } from './Cell.tsx';
import type manifest from './manifest.ts';

export type ImageListProps = PropsOf<typeof manifest>;

const GAP = 4;

/** Pictures side by side, each with words on it. */
export function ImageList({ items, columnCount = 1, searchBar, listEmptyState, listHeader, ...props }: ImageListProps) {
  const { _width = 0, _height = 0, _scroll, _paging: paging, getFlags } = props;
  const [fullWidth, measure] = useState(_width);
  const { found, ...search } = useSearch(items, ({ title, subtitle }) => [title?.text, subtitle?.text]);
  const end = <ListEnd paging={paging} scroll={_scroll} fetched searching={search.typed !== ''} />;
  if (paging?.failed && !items?.length) return end;
  if (!found) {
    if (!getFlags?.().hasUpdatedLoadingStates) return <View />;
    return (
      <View style={{ height: columnCount === 2 ? _height / 2 : _height, justifyContent: 'center' }}>
        <ActivityIndicator aria-label="Loading" color="#999999" />
      </View>
    );
  }
  if (!items?.length && !paging?.loading && (paging?.ended ?? true)) return <EmptyListWrapper {...listEmptyState} />;
  return (
    // As another box than the one before it: the browser measures a box from its first drawing on, or never.
    <View key="grid" onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)}>
      <SearchBarWrapper searchBar={searchBar} {...search} notFound={!found.length && (paging?.ended ?? true)} style={{ marginHorizontal: 2 }}>
        <ListHeader color="#fff" {...listHeader} />
        <Grid of={found} columns={columnCount} gap={GAP} scroll={_scroll}>
          {item => <Cell item={item} width={(fullWidth - (columnCount - 1) * GAP) / columnCount} />}
        </Grid>
        {end}
      </SearchBarWrapper>
    </View>
  );
}
