import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { StyleSheet, Text, View } from 'react-native';
import type { BindingSource } from '../../definition/binding.ts';
import { Line } from './Line.tsx';
import type { LineProps } from './Row.tsx';

const arrows = { asc: 'arrow-upward', desc: 'arrow-downward' } as const;

/** The names of the columns. An arrow shows by which one the rows are sorted. */
export function Header({ table, theme, frozen }: LineProps) {
  const { sort } = table.dataBinding!.source as BindingSource;
  return (
    <Line fields={table.attributes!.fields} style={theme.header} frozen={frozen}>
      {({ label, fieldId }) => (
        <View style={styles.label}>
          <Text style={theme.headerText}>{label}</Text>
          {sort?.fieldId === fieldId && <MaterialIcons aria-hidden name={arrows[sort.direction ?? 'asc']} size={16} color={theme.headerText.color} />}
        </View>
      )}
    </Line>
  );
}

const styles = StyleSheet.create({ label: { flexDirection: 'row', alignItems: 'center', gap: 8 } });
