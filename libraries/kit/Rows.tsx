import { type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import type { Scroll } from '../../lib/definition/library.ts';
import { useNear } from './near.ts';

interface Props<T> {
  readonly of: readonly T[];
  readonly scroll?: Scroll;
  readonly gap?: number;
  readonly children: (one: T, index: number) => ReactNode;
}

/** A column of records in the screen's own scrolling, of which only those near the view exist. */
export function Rows<T extends { readonly id: string | number }>({ of, scroll, gap = 0, children }: Props<T>) {
  const near = useNear(
    useMemo(() => of.map(one => one.id), [of]),
    scroll,
  );
  return (
    <View ref={near.frame} role="list">
      <View style={{ height: near.above }} />
      {of.slice(near.first, near.last).map((one, i) => (
        <View key={one.id} role="listitem" {...near.row(one.id)} style={{ paddingBottom: gap }}>
          {children(one, near.first + i)}
        </View>
      ))}
      <View style={{ height: near.below }} />
    </View>
  );
}
