import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '../../platform/view/Press.tsx';
import type { Pages } from './pages.ts';

export const Pagination = ({ previous, next, color }: Pick<Pages, 'previous' | 'next'> & { readonly color: string }) => (
  <View style={styles.controls}>
    <Control label="Previous page" icon="chevron-left" turn={previous} color={color} />
    <Control label="Next page" icon="chevron-right" turn={next} color={color} />
  </View>
);

interface ControlProps {
  readonly label: string;
  readonly icon: 'chevron-left' | 'chevron-right';
  readonly turn?: () => void;
  readonly color: string;
}

/** Without a page to turn to, the control can't be pressed. It fades only when that lasts: the next page is mostly there in a moment. */
function Control({ label, icon, turn, color }: ControlProps) {
  const disabled = !turn;
  const [faded, fade] = useState(disabled);
  useEffect(() => {
    const timer = setTimeout(fade, 100, disabled);
    return () => clearTimeout(timer);
  }, [disabled]);
  return (
    <Press role="button" aria-label={label} disabled={disabled} onPress={turn} style={[styles.control, faded && styles.faded]}>
      <MaterialIcons aria-hidden name={icon} size={20} color={color} />
    </Press>
  );
}

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', justifyContent: 'flex-end', marginRight: 4 },
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  faded: { opacity: 0.2 },
});
