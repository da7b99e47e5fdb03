import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { dataTypes } from '../../definition/binding.ts';
import type { TableField } from './cells.ts';

/** Together three columns just fit a phone. Ticks need less, and leave the rest to the columns that aren't narrow, where there is room. */
const widths = { narrow: 114, standard: 128, tick: 85 };
const sides = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

function kindOf({ type, binding }: TableField): keyof typeof widths {
  const { columnWidth = 'standard' } = binding.format ?? {};
  return columnWidth === 'narrow' && type === dataTypes.BOOLEAN ? 'tick' : columnWidth;
}
export const getWidth = (fields: readonly TableField[]) => fields.reduce((sum, field) => sum + widths[kindOf(field)], 0);
function restOf(fields: readonly TableField[]) {
  const count = (kind: string) => fields.filter(field => kindOf(field) === kind).length;
  return (count('tick') * (widths.narrow - widths.tick)) / count('standard');
}

interface Props {
  readonly fields: readonly TableField[];
  readonly style: ViewStyle;
  /** Keeps the first column in its place. */
  readonly frozen?: object;
  readonly children: (field: TableField, index: number) => ReactNode;
}

/** A cell for every column. All lines share the table's width in the same way, so their cells stand under each other. */
export const Line = ({ fields, style, frozen, children }: Props) => (
  <View style={[styles.line, style]}>
    {fields.map((field, i) => {
      const kind = kindOf(field);
      const width = { minWidth: widths[kind], flexBasis: widths[kind] + (kind === 'standard' ? restOf(fields) : 0) };
      const column = { ...width, alignItems: sides[field.binding.format?.columnAlignment ?? 'left'] };
      const edge = frozen && i === 0 && [styles.edge, { backgroundColor: style.backgroundColor, borderRightColor: style.borderBottomColor }, frozen];
      return (
        <Animated.View key={field.fieldId} style={[styles.cell, column, edge]}>
          {children(field, i)}
        </Animated.View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', minHeight: 44, borderBottomWidth: 1 },
  cell: { flexGrow: 1, flexShrink: 1, justifyContent: 'center', padding: 10, paddingLeft: 20 },
  edge: { borderRightWidth: 1, boxShadow: '4px 0px 4px rgba(0, 0, 0, 0.05)' },
});
