import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { given } from '../../../kit/given.ts';
import { spoken } from '../../../kit/spoken.ts';
import type { ToggleProps } from '../../../kit/useToggle.ts';
import { branding } from '../../../tokens.ts';
import { IconToggle } from '../IconToggle/IconToggle.tsx';

interface Props extends ToggleProps {
  readonly iconType?: 'icon' | 'toggle';
  readonly icon?: string;
  readonly color?: string;
  readonly onPress?: (() => unknown) | null;
  /** Null: no sign of a wait. */
  readonly spinner?: string | null;
  readonly activeIcon?: string;
  readonly inactiveIcon?: string;
  readonly activeColor?: string;
  readonly inactiveColor?: string;
  readonly label?: string;
  /** Whose it is, where every row has one. */
  readonly of?: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** The icon of a bar, a row, a card or a cell, which can be a toggle instead. */
export const IconButton = ({ iconType, icon, color = branding.primary, onPress, spinner = color, label, of, style, ...toggle }: Props) =>
  iconType === 'toggle' ? (
    <View style={[styles.center, style]}>
      <IconToggle activeColor={color} inactiveColor={color} {...given(toggle)} label={[label, of].filter(Boolean).join(' ')} />
    </View>
  ) : (
    <ActionTouch action={onPress} label={spoken(icon, { label, of })} spinner={spinner} style={style} inner={styles.center}>
      <Glyph name={icon} color={color} />
    </ActionTouch>
  );

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });
