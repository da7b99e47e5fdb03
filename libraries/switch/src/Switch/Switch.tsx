import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Touch } from '../../../kit/Touch.tsx';
import { useToggle } from '../../../kit/useToggle.ts';
import { branding, shade } from '../../../tokens.ts';
import type manifest from './manifest.ts';

export function Switch({ toggle, color = branding.primary, label }: PropsOf<typeof manifest>) {
  const { on, flip } = useToggle({ input: toggle });
  return (
    <Touch role="switch" label={label} checked={on} onPress={flip} style={{ alignItems: 'center' }}>
      <View style={[styles.track, { backgroundColor: on ? color : shade.edge }]}>
        <View style={[styles.knob, { alignSelf: on ? 'flex-end' : 'flex-start' }]} />
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  track: { width: 40, height: 20, borderRadius: 10, padding: 2 },
  knob: { width: 16, height: 16, borderRadius: 8, backgroundColor: '#fff' },
});
