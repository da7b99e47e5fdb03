import { StyleSheet } from 'react-native';
import { toDate, toDay, toMinute } from '../definition/days.ts';
import type { DateInputProps } from './DateInput.tsx';

/** The browser's own date field. It takes the day and time of the device's zone. */
export function DateInput({ value, isIncomplete, withTime, onChange, onIncomplete, label, placeholderColor, style }: DateInputProps) {
  const read = (text: string) => onChange(toDate(text));
  /** A browser gives nothing for a day without its time, as if the field was empty. */
  const leave = ({ value, validity: { badInput } }: HTMLInputElement) => {
    if (badInput) onIncomplete?.();
    else if (isIncomplete) read(value);
  };
  const { color, fontFamily = 'system-ui', fontSize } = StyleSheet.flatten(style) ?? {};
  const look = {
    color: value ? color : placeholderColor,
    fontFamily,
    fontSize,
    flex: 1,
    border: 0,
    outline: 0,
    background: 'transparent',
  } as React.CSSProperties;
  return (
    <input
      type={withTime ? 'datetime-local' : 'date'}
      // A year of four digits.
      max={withTime ? '9999-12-31T23:59' : '9999-12-31'}
      value={value ? (withTime ? toMinute(value) : toDay(value)) : ''}
      onChange={event => read(event.target.value)}
      onBlur={event => leave(event.target)}
      aria-label={label}
      style={look}
    />
  );
}
