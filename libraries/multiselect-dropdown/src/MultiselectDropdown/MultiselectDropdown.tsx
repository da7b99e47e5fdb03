import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { alert } from '../../../../lib/platform/view/alert';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Rows } from '../../../kit/Rows.tsx';
import { Text } from '../../../kit/Text.tsx';
import { Touch } from '../../../kit/Touch.tsx';
import { List } from '../../../material-components/src/list/List.tsx';
import { branding, radius, shade, size, space } from '../../../tokens.ts';
import type manifest from './manifest.ts';
import { useSelection } from './useSelection.ts';

/** A field that opens to a list. */
export function MultiselectDropdown({ itemList, stringOverrides = {}, ...props }: PropsOf<typeof manifest>) {
  const { search = 'Search', selectAll = 'Select all', selectSomeItems = 'Select', allItemsAreSelected = 'All are selected' } = stringOverrides;
  const { warning } = stringOverrides;
  const [open, setOpen] = useState(false);
  const { marks, select, toggle } = useSelection();

  /** A slip of the finger must not run the actions of a whole list. */
  const selectThem = (items: NonNullable<typeof itemList>) => {
    const go = () => items.forEach(select);
    if (items.length < 2) return go();
    alert(`${selectAll} ${items.length}?`, warning, [
      { text: 'Yes', style: warning ? 'destructive' : 'default', onPress: go },
      { text: 'Cancel', style: 'cancel' },
    ]);
  };

  const selected = itemList?.filter(({ id }) => marks[id]) ?? [];
  const names = selected.length === itemList?.length ? allItemsAreSelected : selected.map(({ itemLabel }) => itemLabel).join(', ');
  return (
    <View style={styles.frame}>
      <Touch expanded={open} onPress={() => setOpen(!open)} style={styles.line}>
        <Text color={selected.length ? branding.text : shade.quiet} numberOfLines={1} style={{ flex: 1 }}>
          {selected.length ? names : selectSomeItems}
        </Text>
        <Glyph name={open ? 'arrow-drop-up' : 'arrow-drop-down'} color={shade.quiet} />
      </Touch>
      {open && (
        <List {...props} items={itemList} texts={({ itemLabel }) => [itemLabel]} searchBar={{ enabled: true, placeholderText: search }}>
          {found => (
            <View style={{ paddingBottom: space.s }}>
              {found.length > 0 && (
                <Entry label={selectAll} checked={found.every(({ id }) => marks[id])} onPress={() => selectThem(found.filter(({ id }) => !marks[id]))} />
              )}
              <Rows of={found} scroll={props._scroll}>
                {item => <Entry label={item.itemLabel} checked={Boolean(marks[item.id])} waiting={marks[item.id] === 'waiting'} onPress={() => toggle(item)} />}
              </Rows>
            </View>
          )}
        </List>
      )}
    </View>
  );
}

interface EntryProps {
  readonly label?: string;
  readonly checked: boolean;
  readonly waiting?: boolean;
  readonly onPress: () => void;
}

const Entry = ({ label, checked, waiting, onPress }: EntryProps) => (
  <Touch role="checkbox" checked={checked} busy={waiting} onPress={onPress} style={styles.line}>
    {waiting ? <ActivityIndicator color={branding.primary} style={styles.box} /> : <Glyph name={checked ? 'check-box' : 'check-box-outline-blank'} />}
    <Text style={{ flex: 1 }}>{label}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  frame: { alignSelf: 'stretch', borderWidth: 1, borderColor: shade.edge, borderRadius: radius.control, backgroundColor: '#fff' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: space.m, minHeight: size.control, paddingHorizontal: space.m },
  box: { width: 24, height: 24 },
});
