import { memo, type ReactNode, useMemo } from 'react';
import { View } from 'react-native';
import type { Scroll } from '../../lib/definition/library.ts';
import { useNear } from '../../lib/platform/view/near.ts';

interface Props<T> {
  readonly of: readonly T[];
  readonly scroll?: Scroll;
  readonly gap?: number;
  readonly children: (one: T) => ReactNode;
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
      {of.slice(near.first, near.last).map(one => (
        <Line key={one.id} one={one} row={near.row} gap={gap} draw={children} />
      ))}
      <View style={{ height: near.below }} />
    </View>
  );
}

interface LineProps extends Pick<ReturnType<typeof useNear>, 'row'> {
  readonly one: { readonly id: string | number };
  readonly gap: number;
  readonly draw: (one: any) => ReactNode;
}

/** While the list scrolls, only what comes into it is drawn. */
const Line = memo(({ one, row, gap, draw }: LineProps) => (
  <View role="listitem" {...row(one.id)} style={{ paddingBottom: gap }}>
    {draw(one)}
  </View>
));
