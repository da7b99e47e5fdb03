import { useMemo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { getListIds } from '../../bindings/evaluate.ts';
import { isPageable } from '../../bindings/filters.ts';
import { isExternalCollection } from '../../data/externalCollections.ts';
import type { Id } from '../../data/state.ts';
import type { BindingSource } from '../../definition/binding.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { Failed, Loading } from '../List/ListEnd.tsx';
import type { ObjectType } from '../objects.tsx';
import { useServices } from '../useStore.ts';
import { EmptyState, type EmptyStateProps, solveEmptyState } from './EmptyState.tsx';
import { useFrozen } from './frozen';
import { Header } from './Header.tsx';
import { getWidth } from './Line.tsx';
import { Pagination } from './Pagination.tsx';
import { type Pages, useHeldPages, usePages } from './pages.ts';
import { Row } from './Row.tsx';
import { makeTheme } from './theme.ts';

interface Solved {
  readonly empty: EmptyStateProps;
  /** Its rows come from an outside service, which knows no pages. */
  readonly isOutside: boolean;
  /** All rows, where the screen has fetched them. */
  readonly ids?: readonly Id[];
}

export const table: ObjectType<Solved> = {
  solve(object, context) {
    const { datasourceId, tableId } = (object.dataBinding?.source ?? {}) as BindingSource;
    const isOutside = isExternalCollection({ datasource: context.services.getDatasources()[datasourceId!], tableId });
    return { empty: solveEmptyState(object, context), isOutside, ids: isOutside || !isPageable(object) ? getListIds(object, context) : undefined };
  },
  Draw: ({ object, isOutside, ...solved }) => {
    const Rows = isOutside ? Sheet : isPageable(object) ? Fetched : Held;
    return object.dataBinding && <Rows object={object} {...solved} />;
  },
};

interface SheetProps {
  readonly object: ObjectDefinition;
  readonly empty: EmptyStateProps;
  readonly ids?: readonly Id[];
  readonly pages?: Pages;
}

function Fetched(props: SheetProps) {
  const pages = usePages(props.object);
  return <Sheet {...props} ids={pages.ids} pages={pages} />;
}

function Held(props: SheetProps) {
  const pages = useHeldPages(props.object, props.ids);
  return <Sheet {...props} ids={pages.ids} pages={pages} />;
}

function Sheet({ object, empty, ids, pages }: SheetProps) {
  const { getApp } = useServices();
  const theme = useMemo(() => makeTheme(getApp(), object), [getApp, object]);
  const [width, setWidth] = useState(0);
  const frozen = useFrozen();
  const least = getWidth(object.attributes!.fields);
  const line = { table: object, theme, frozen: width && width < least ? frozen.style : undefined };
  return (
    <View style={[theme.frame, styles.frame, object.layout]}>
      <Animated.ScrollView
        horizontal
        bounces={false}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onScroll={frozen.onScroll}
        scrollEventThrottle={16}
      >
        <View style={{ width: Math.max(width, least) }}>
          <Header {...line} />
          {ids?.map(id => (
            <Row key={id} id={id} {...line} />
          ))}
        </View>
      </Animated.ScrollView>
      {ids?.length === 0 && <EmptyState height={object.attributes?.height} {...empty} />}
      {pages?.failed && <Failed retry={pages.retry} />}
      {!ids && !pages?.failed && <Loading />}
      {pages && <Pagination {...pages} color={theme.cellText.color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
});
