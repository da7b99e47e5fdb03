import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useState } from 'react';
import { FlatList, Modal, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Press } from '../../platform/view/Press.tsx';
import { cancelMessages, getLocalizedText } from '../messages.ts';
import type { Option } from './options.ts';

export interface ChoicesProps {
  readonly options: readonly Option[];
  /** The place of the chosen option, -1 without one. */
  readonly chosen: number;
  readonly choose: (option: Option) => void;
  readonly label?: string;
  readonly disabled: boolean;
  /** Beside the text, and part of what can be pressed. */
  readonly room: { readonly paddingLeft: number; readonly paddingRight: number };
  readonly style: TextStyle;
  /** Of the shown option, while it stands for none. */
  readonly placeholderColor?: string;
}

/** Shows the chosen option, and a list of all of them to change it. */
export function Choices({ options, chosen, choose, label, disabled, room, style, placeholderColor = style.color as string }: ChoicesProps) {
  const [open, setOpen] = useState(false);
  const shown = options[chosen]?.label;
  const close = () => setOpen(false);
  return (
    <>
      <Press
        role="combobox"
        aria-label={[label, shown].filter(Boolean).join(', ')}
        aria-expanded={open}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={[styles.line, styles.text, room]}
      >
        <Text numberOfLines={1} style={[style, styles.text, { color: placeholderColor }]}>
          {shown}
        </Text>
        <MaterialIcons name="arrow-drop-down" size={24} color={placeholderColor} />
      </Press>
      <Modal visible={open} transparent animationType="slide" onRequestClose={close}>
        <Press aria-label={getLocalizedText(cancelMessages).body} style={StyleSheet.absoluteFill} onPress={close} />
        <View style={styles.sheet}>
          <FlatList
            data={options}
            keyExtractor={(_, i) => String(i)}
            initialScrollIndex={Math.max(0, chosen)}
            getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
            renderItem={({ item, index }) => (
              <Press
                role="option"
                aria-selected={index === chosen}
                onPress={() => {
                  choose(item);
                  close();
                }}
                style={[styles.line, styles.row]}
              >
                <Text numberOfLines={1} style={[style, styles.text]}>
                  {item.label}
                </Text>
                {index === chosen && <MaterialIcons name="check" size={24} />}
              </Press>
            )}
          />
        </View>
      </Modal>
    </>
  );
}

const ROW = 52;
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  row: { height: ROW, paddingHorizontal: 16 },
  sheet: { marginTop: 'auto', maxHeight: '60%', paddingBottom: 32, backgroundColor: '#fff', boxShadow: '0px 0px 28px rgba(0, 0, 0, 0.28)' },
});
