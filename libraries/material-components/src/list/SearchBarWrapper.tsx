import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { forgetPress } from '../../../../lib/platform/view/doubleTap.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Text } from '../../../kit/Text.tsx';
import { typeface } from '../../../kit/typeface.ts';
import { branding, shade, size, space } from '../../../tokens.ts';
import type manifest from '../SimpleList/manifest.ts';

interface Props {
  readonly searchBar?: PropsOf<typeof manifest>['searchBar'];
  readonly typed: string;
  readonly filter: (typed: string) => void;
  readonly notFound: boolean;
  readonly color?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** The search field over what it searches. */
export function SearchBarWrapper({ searchBar = {}, typed, filter, notFound, color = shade.quiet, style, children }: Props) {
  const { placeholderText = 'Search', placeholderTextColor = '#757575', notFoundText = 'No Results' } = searchBar;
  const { icon = 'search', hasIcon = true, iconColor = '#9e9e9e', inputTextColor = '#424242', customStyles } = searchBar;
  const { backgroundColor = '#F5F5F5', hasBorder = true, borderSize = 1, borderColor = '#E0E0E0', rounding = 20 } = searchBar;
  const border = hasBorder && customStyles !== 'simple' && { borderWidth: borderSize, borderColor };
  const [focused, setFocused] = useState(false);
  return (
    <View style={style}>
      {searchBar.enabled && (
        <View style={[styles.box, { backgroundColor, borderRadius: rounding }, border, focused && styles.focused]}>
          {hasIcon && <Glyph name={icon} size={20} color={iconColor} />}
          <TextInput
            aria-label={placeholderText}
            placeholder={placeholderText}
            placeholderTextColor={placeholderTextColor}
            inputMode="search"
            autoCorrect={false}
            clearButtonMode="while-editing"
            value={typed}
            onChange={forgetPress}
            onChangeText={filter}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[typeface('body'), styles.input, { color: inputTextColor }]}
          />
        </View>
      )}
      {children}
      {notFound && (
        <Text role="status" color={color} center style={{ padding: space.xl }}>
          {notFoundText}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginHorizontal: space.l, marginBottom: space.l, paddingHorizontal: space.m },
  focused: { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: -1, outlineColor: branding.primary },
  // The browser's own frame would stand inside the box.
  input: { flex: 1, minHeight: size.touch, outlineStyle: 'solid', outlineWidth: 0 },
});
