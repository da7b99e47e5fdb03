import { View } from 'react-native';
import { DateInput } from '../../platform/DateInput';
import { getOwnValue, useInput } from '../Input/value.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { readDate, storeDate } from './dates.ts';

export const datePicker: ObjectType<{ value: unknown; box: object; text: object }> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    return { value: getOwnValue(id, context), box: boxStyle(attributes, branding), text: textStyle(attributes, branding) };
  },
  Draw: function DatePicker({ object, value, box, text }) {
    const { datePickerStyle, label, placeholder, placeholderColor = '#a9a9a9', padding, height } = object.attributes ?? {};
    const { change } = useInput(object.id);
    const withTime = datePickerStyle !== 'dateOnly';
    return (
      <View style={[{ backgroundColor: 'white', justifyContent: 'center' }, box, { minHeight: height, paddingHorizontal: padding }, object.layout]}>
        <DateInput
          value={readDate(value, withTime)}
          onChange={date => change(date ? storeDate(date, withTime) : null)}
          {...{ withTime, label, placeholder, placeholderColor }}
          style={text}
        />
      </View>
    );
  },
};
