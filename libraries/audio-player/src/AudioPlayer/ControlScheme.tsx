import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Glyph } from '../../../kit/Glyph.tsx';
import { spoken } from '../../../kit/spoken.ts';
import { Touch } from '../../../kit/Touch.tsx';

export interface Control {
  readonly enabled?: boolean;
  readonly name?: string;
  readonly color?: string;
  readonly iconSize?: number;
  readonly onPress: () => void;
}
interface Props {
  readonly controls: readonly [left: Control, back: Control, play: Control, forward: Control, right: Control];
  /** Nothing can be played before the track's length is known. */
  readonly loading: boolean;
}

const PLAY = 2;

export const ControlScheme = ({ controls, loading }: Props) => (
  <View style={styles.row}>
    {controls.map((control, i) =>
      i === PLAY && loading && control.enabled ? (
        <View key={i} style={styles.button}>
          <ActivityIndicator aria-label="Loading" color={control.color} />
        </View>
      ) : (
        <ControlIcon key={i} {...control} />
      ),
    )}
  </View>
);

/** Takes every tap. One that is off keeps its place, so that the others don't move. */
const ControlIcon = ({ enabled, name, color, iconSize = 28, onPress }: Control) =>
  enabled && name ? (
    <Touch label={spoken(name)} onPress={onPress} style={styles.button}>
      <Glyph name={name} color={color} size={iconSize} />
    </Touch>
  ) : (
    <View style={styles.button} />
  );

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  button: { minWidth: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
});
