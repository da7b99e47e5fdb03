import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Text } from '../../../kit/Text.tsx';
import { branding, radius, size, space } from '../../../tokens.ts';
import { Loading } from '../list/ListEnd.tsx';
import type manifest from './manifest.ts';

/** Short words in frames, as many to a line as there is room for. */
export function ChipList({ items, color = branding.primary }: PropsOf<typeof manifest>) {
  if (!items) return <Loading />;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
      {items.map(({ id, text, icon, onPress }) => (
        <ActionTouch key={id} action={onPress} spinner={color} style={[styles.chip, { borderColor: color }]} inner={styles.line}>
          <Glyph name={icon} size={20} color={color} />
          <Text kind="label" color={color} numberOfLines={1} style={{ flexShrink: 1 }}>
            {text}
          </Text>
        </ActionTouch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { maxWidth: '100%', minHeight: size.touch, borderWidth: 1, borderRadius: radius.pill, justifyContent: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l },
});
