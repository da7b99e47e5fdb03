import { memo, use, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getListIds } from '../../bindings/evaluate.ts';
import type { Id } from '../../data/state.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { useNear } from '../../platform/view/near.ts';
import { StandpointContext } from '../contexts.ts';
import { Objects, type ObjectType } from '../objects.tsx';
import { ScrollerContext } from '../scroller.ts';
import { Tap } from '../Tap/Tap.tsx';
import { ListEnd } from './ListEnd.tsx';
import { getColumnCount, linesOf, templateOf } from './layout.ts';
import { rowOf } from './row.ts';

/** Holds ids and not records: a changed record wakes the objects that read it, not the list. */
export const list: ObjectType<{ ids?: readonly Id[] }> = {
  solve: (object, context) => ({ ids: object.dataBinding ? getListIds(object, context) : [] }),
  Draw: ({ object, ids }) => (
    <>
      {ids && <Lines object={object} ids={ids} />}
      <ListEnd bindingId={object.id} fetched={ids !== undefined} />
    </>
  ),
};

function Lines({ object, ids }: { object: ObjectDefinition; ids: readonly Id[] }) {
  const { attributes: { rowMargin = 0 } = {}, layout } = object;
  const columns = getColumnCount(object);
  const lines = useMemo(() => linesOf(ids, columns), [ids, columns]);
  const near = useNear(
    useMemo(() => lines.map(([first]) => first!), [lines]),
    use(ScrollerContext),
  );
  const template = useMemo(() => templateOf(object), [object]);
  return (
    <View ref={near.frame} style={[styles.open, layout, lines.length > 0 && { marginBottom: (layout?.marginBottom ?? 0) - rowMargin }]}>
      <View style={{ height: near.above }} />
      {lines.slice(near.first, near.last).map(line => (
        <View key={line[0]} {...near.row(line[0]!)} style={[styles.line, { paddingBottom: rowMargin }]}>
          {line.map(id => (
            <Cell key={id} list={object} template={template} id={id} />
          ))}
          {Array.from({ length: columns - line.length }, (_, i) => (
            <View key={`empty ${i}`} style={styles.cell} />
          ))}
        </View>
      ))}
      <View style={{ height: near.below }} />
    </View>
  );
}

/** Gives everything inside it its record. */
const Cell = memo(function Cell({ list, template, id }: { list: ObjectDefinition; template: readonly ObjectDefinition[]; id: Id }) {
  const outer = use(StandpointContext);
  const standpoint = useMemo(() => ({ ...outer, row: rowOf(list, id, outer.row) }), [outer, list, id]);
  return (
    <StandpointContext value={standpoint}>
      <Tap object={list} hitSlop={0} style={styles.cell}>
        <Objects objects={template} />
      </Tap>
    </StandpointContext>
  );
});

const styles = StyleSheet.create({
  open: { pointerEvents: 'box-none' },
  line: { flexDirection: 'row', pointerEvents: 'box-none' },
  cell: { flex: 1 },
});
