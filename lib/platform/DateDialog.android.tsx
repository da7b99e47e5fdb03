import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import type { DateDialogProps } from './DateDialog.tsx';

/** Android asks for the day first, then for the time. */
export function DateDialog({ value, withTime, close }: DateDialogProps) {
  const [day, setDay] = useState<Date>();
  const choose = (chosen: Date) => (withTime && !day ? setDay(chosen) : close(chosen));
  return <DateTimePicker mode={day ? 'time' : 'date'} value={day ?? value} onDismiss={() => close()} onValueChange={(_, chosen) => choose(chosen)} />;
}
