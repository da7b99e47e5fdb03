import { View } from 'react-native';
import { normalizeColor } from '../../bindings/theme.ts';
import { DateInput } from '../../platform/DateInput';
import { getOwnValue, useInput } from '../Input/value.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { readDate, storeDate } from './dates.ts';

export const datePicker: ObjectType<{ value: unknown; placeholderColor?: string; box: object; text: object }> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    return {
      value: getOwnValue(id, context),
      placeholderColor: normalizeColor(attributes.placeholderColor ?? '#a9a9a9', branding),
      box: boxStyle(attributes, branding),
      text: textStyle(attributes, branding),
    };
  },
  Draw: function DatePicker({ object, value, placeholderColor, box, text }) {
    const { datePickerStyle, label, placeholder, padding, height } = object.attributes ?? {};
    const { change } = useInput(object.id);
    const withTime = datePickerStyle !== 'dateOnly';
    return (
      <View style={[{ flexDirection: 'row', backgroundColor: 'white' }, box, { minHeight: height, paddingHorizontal: padding }, object.layout]}>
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
