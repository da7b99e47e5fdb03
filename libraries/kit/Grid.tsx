import { type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import type { Scroll } from '../../lib/definition/library.ts';
import { Rows } from './Rows.tsx';

interface Props<T> {
  readonly of: readonly T[];
  readonly columns: number;
  /** Each column goes its own way, as high as its cards are. */
  readonly masonry?: boolean;
  readonly gap?: number;
  readonly scroll?: Scroll;
  readonly children: (one: T) => ReactNode;
}

/** Records side by side, of which only those near the view exist. */
export function Grid<T extends { readonly id: string | number }>({ of, columns, masonry, gap = 0, scroll, children }: Props<T>) {
  const groups = useMemo(() => (masonry ? deal(of, columns) : cut(of, columns)), [of, columns, masonry]);
  if (masonry) {
    return (
      <View style={{ flexDirection: 'row', gap }}>
        {groups.map((column, i) => (
          <View key={i} style={{ flex: 1 }}>
            <Rows of={column.ones} scroll={scroll} gap={gap}>
              {children}
            </Rows>
          </View>
        ))}
      </View>
    );
  }
  return (
    <Rows of={groups} scroll={scroll} gap={gap}>
      {({ ones }) => (
        <View style={{ flexDirection: 'row', gap }}>
          {Array.from({ length: columns }, (_, i) => (
            <View key={i} style={{ flex: 1 }}>
              {ones[i] && children(ones[i])}
            </View>
          ))}
        </View>
      )}
    </Rows>
  );
}

const deal = <T extends { readonly id: string | number }>(of: readonly T[], columns: number) =>
  Array.from({ length: columns }, (_, column) => ({ id: column, ones: of.filter((_, i) => i % columns === column) }));
const cut = <T extends { readonly id: string | number }>(of: readonly T[], columns: number) =>
  Array.from({ length: Math.ceil(of.length / columns) }, (_, row) => ({ id: of[row * columns]!.id, ones: of.slice(row * columns, (row + 1) * columns) }));
