import { use } from 'react';
import { View } from 'react-native';
import { evaluateBinding } from '../../bindings/evaluate.ts';
import { normalizeColor } from '../../bindings/theme.ts';
import { DateInput } from '../../platform/DateInput';
import { FormContext } from '../Form/context.ts';
import { getOwnValue, useDefault, useInput } from '../Input/value.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { INCOMPLETE, readDate, storeDate } from './dates.ts';

interface Solved {
  readonly value: unknown;
  /** Stands there until the user picks another one. */
  readonly defaultValue: unknown;
  readonly placeholderColor?: string;
  readonly box: object;
  readonly text: object;
}

export const datePicker: ObjectType<Solved> = {
  solve({ id, attributes = {} }, context) {
    const { branding } = context.services.getApp();
    return {
      value: getOwnValue(id, context),
      defaultValue: evaluateBinding(attributes.defaultValue, context),
      placeholderColor: normalizeColor(attributes.placeholderColor ?? '#a9a9a9', branding),
      box: boxStyle(attributes, branding),
      text: textStyle(attributes, branding),
    };
  },
  Draw: function DatePicker({ object, value, defaultValue, placeholderColor, box, text }) {
    const { datePickerStyle, label, placeholder, padding, height } = object.attributes ?? {};
    const { change } = useInput(object.id);
    useDefault(object.id, defaultValue);
    const isInForm = use(FormContext) !== undefined;
    const withTime = datePickerStyle !== 'dateOnly';
    return (
      <View style={[{ flexDirection: 'row', backgroundColor: 'white' }, box, { minHeight: height, paddingHorizontal: padding }, object.layout]}>
        <DateInput
          value={readDate(value, withTime)}
          isIncomplete={value === INCOMPLETE}
          onChange={date => change(date ? storeDate(date, withTime) : null)}
          // A form has it checked, and tells its user. Elsewhere nothing is picked yet.
          onIncomplete={isInForm ? () => change(INCOMPLETE) : undefined}
          {...{ withTime, label, placeholder, placeholderColor }}
          style={text}
        />
      </View>
    );
  },
};
