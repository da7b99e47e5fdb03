import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { memo, use, useCallback, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Context } from '../../bindings/context.ts';
import type { Read } from '../../data/remember.ts';
import { getBinding } from '../../data/standpoint.ts';
import type { Id } from '../../data/state.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { StandpointContext } from '../contexts.ts';
import { Filling } from '../Image/Filling.tsx';
import { rowOf } from '../List/row.ts';
import { Tap } from '../Tap/Tap.tsx';
import { useServices, useValue } from '../useStore.ts';
import { type Cell, solveCell, type TableField } from './cells.ts';
import { Line } from './Line.tsx';
import type { TableTheme } from './theme.ts';

export interface LineProps {
  readonly table: ObjectDefinition;
  readonly theme: TableTheme;
  readonly frozen?: object;
}

/** One record. Taps on it and bindings in it see that record. */
export const Row = memo(function Row({ table, theme, frozen, id }: LineProps & { readonly id: Id }) {
  const outer = use(StandpointContext);
  const services = useServices();
  const standpoint = useMemo(() => ({ ...outer, row: rowOf(table, id, outer.row) }), [outer, table, id]);
  const cells = useValue(useCallback((read: Read) => solveCells(table, { ...standpoint, services, read }), [table, standpoint, services]));
  const [hovered, hover] = useState(false);
  if (!cells) return null;
  return (
    <StandpointContext value={standpoint}>
      <Tap object={table} hitSlop={0}>
        <View onPointerEnter={() => hover(true)} onPointerLeave={() => hover(false)}>
          <Line fields={table.attributes!.fields} style={hovered ? { ...theme.row, ...theme.rowHover } : theme.row} frozen={frozen}>
            {(_, i) => <Content {...cells[i]} theme={theme} />}
          </Line>
        </View>
      </Tap>
    </StandpointContext>
  );
});

/** Nothing for a record that has been deleted. */
const solveCells = (table: ObjectDefinition, context: Context) =>
  getBinding(context, table.id, context.read) && (table.attributes!.fields as readonly TableField[]).map(field => solveCell(field, context));

function Content({ text, lines, image, checked, theme }: Cell & { readonly theme: TableTheme }) {
  if (image)
    return (
      <View style={styles.image}>
        <Filling address={image} />
      </View>
    );
  if (checked) return <MaterialIcons role="img" aria-label="Yes" name="check" size={24} color={theme.cellText.color} />;
  return (
    <Text numberOfLines={lines} style={theme.cellText}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({ image: { width: 40, height: 40, borderRadius: 4, overflow: 'hidden' } });
