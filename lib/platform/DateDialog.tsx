import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Button, Modal, StyleSheet, View } from 'react-native';
import { Press } from './view/Press.tsx';

export interface DateDialogProps {
  readonly value: Date;
  readonly withTime: boolean;
  /** Without a date: the user thought better of it. */
  readonly close: (date?: Date) => void;
}

/** A calendar at the bottom of the screen. */
export function DateDialog({ value, withTime, close }: DateDialogProps) {
  const [date, setDate] = useState(value);
  return (
    <Modal transparent animationType="slide" onRequestClose={() => close()}>
      <Press aria-label="Cancel" style={StyleSheet.absoluteFill} onPress={() => close()} />
      <View style={styles.sheet}>
        <DateTimePicker mode={withTime ? 'datetime' : 'date'} display="inline" value={date} onValueChange={(_, chosen) => setDate(chosen)} />
        <Button title="OK" onPress={() => close(date)} />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ sheet: { marginTop: 'auto', padding: 16, paddingBottom: 32, backgroundColor: '#fff' } });
