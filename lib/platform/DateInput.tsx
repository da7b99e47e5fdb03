import { useState } from 'react';
import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { DateDialog } from './DateDialog';
import { Press } from './view/Press.tsx';

export interface DateInputProps {
  readonly value?: Date;
  /** What was left in the field is no whole date. */
  readonly isIncomplete?: boolean;
  readonly withTime: boolean;
  readonly onChange: (date?: Date) => void;
  readonly onIncomplete?: () => void;
  readonly label?: string;
  readonly placeholder?: string;
  readonly placeholderColor?: string;
  readonly style?: StyleProp<TextStyle>;
}

/** Shows a date in the device's way, and opens the phone's own picker to change it. */
export function DateInput({ value, withTime, onChange, label, placeholder, placeholderColor, style }: DateInputProps) {
  const [open, setOpen] = useState(false);
  const shown = value?.toLocaleString(undefined, { dateStyle: 'medium', timeStyle: withTime ? 'short' : undefined });
  const close = (date?: Date) => {
    setOpen(false);
    if (date) onChange(date);
  };
  return (
    <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center' }}>
      <Press role="button" aria-label={[label, shown].filter(Boolean).join(', ')} onPress={() => setOpen(true)} style={{ flex: 1, paddingVertical: 10 }}>
        <Text style={[style, !shown && { color: placeholderColor }]}>{shown ?? placeholder}</Text>
      </Press>
      {value && (
        <Press role="button" aria-label="Clear" onPress={() => onChange()} hitSlop={12}>
          <Text style={style}>✕</Text>
        </Press>
      )}
      {open && <DateDialog value={value ?? new Date()} withTime={withTime} close={close} />}
    </View>
  );
}
