import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { EmptyListWrapper } from '../EmptyListWrapper/EmptyListWrapper.tsx';
import type manifest from '../SimpleList/manifest.ts';
import { ListEnd } from './ListEnd.tsx';
import { ListHeader } from './ListHeader.tsx';
import { SearchBarWrapper } from './SearchBarWrapper.tsx';
import { useSearch } from './useSearch.ts';

interface Props<T> extends Pick<PropsOf<typeof manifest>, 'listHeader' | 'searchBar' | 'searched' | 'listEmptyState' | '_paging' | '_scroll'> {
  /** Absent until they have been fetched. */
  readonly items?: readonly T[];
  /** Of the records' words, and of those in their place. */
  readonly color?: string;
  /** What a search compares. */
  readonly texts: (item: T) => readonly (string | undefined)[];
  readonly children: (items: readonly T[]) => ReactNode;
}

/** What a list has around its records: a header, a search, and a word for when there are none, or not yet. */
export function List<T>({ items, color, texts, listHeader, searchBar, searched, listEmptyState, _paging: paging, _scroll: scroll, children }: Props<T>) {
  const { found, ...search } = useSearch(items, texts);
  const searching = search.typed !== '' || Boolean(searched);
  const empty = listEmptyState && !searched && items?.length === 0 && !paging?.loading && (paging?.ended ?? true);
  return (
    <View>
      <ListHeader {...listHeader} />
      {empty ? (
        <EmptyListWrapper color={color} {...listEmptyState} />
      ) : (
        <SearchBarWrapper searchBar={searchBar} {...search} color={color} notFound={searching && found?.length === 0 && (paging?.ended ?? true)}>
          {found && children(found)}
          <ListEnd color={color} paging={paging} scroll={scroll} fetched={found !== undefined} searching={search.typed !== ''} />
        </SearchBarWrapper>
      )}
    </View>
  );
}
