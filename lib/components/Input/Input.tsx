import { use, useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, type TextStyle } from 'react-native';
import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import { doesBindingContainRandomFormula } from '../../bindings/formulas.ts';
import { normalizeColor } from '../../bindings/theme.ts';
import { forgetPress } from '../../platform/view/doubleTap.ts';
import { ActiveContext } from '../contexts.ts';
import { FormContext } from '../Form/context.ts';
import type { ObjectType } from '../objects.tsx';
import { boxStyle, textStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { accept, keyboardOf } from './kinds.ts';
import { useTyped } from './typing.ts';
import { getOwnValue, useDefault, useInput } from './value.ts';

interface Solved {
  readonly value: unknown;
  readonly defaultValue: unknown;
  readonly placeholderColor?: string;
  readonly style: TextStyle;
}

export const input: ObjectType<Solved> = {
  solve(object, context) {
    const { id, attributes = {}, dataBinding } = object;
    const { branding } = context.services.getApp();
    const bound = dataBinding?.bindingType === 'setText' ? getObjectBinding(object, context) : undefined;
    return {
      value: getOwnValue(id, context),
      defaultValue: evaluateBinding(attributes.defaultValue, context) || bound,
      placeholderColor: normalizeColor(attributes.placeholderColor ?? '#a9a9a9', branding),
      style: { lineHeight: 1.25 * (attributes.fontSize ?? 14), ...boxStyle(attributes, branding), ...textStyle(attributes, branding) },
    };
  },
  Draw: function Input({ object, value, defaultValue, placeholderColor, style }) {
    const { inputType, label, placeholder, maxLength, multiline, autoFocus, padding, height } = object.attributes ?? {};
    const { change } = useInput(object.id);
    const form = use(FormContext);
    const field = useRef<TextInputInstance>(null);
    const stored = textOf(value);
    const [text, setText] = useState(stored);
    const [seen, setSeen] = useState(stored);
    const write = useTyped(text, stored, change);

    const type = (next: string) => {
      const taken = accept(next, inputType);
      // A default may be longer than the field takes: it can be made shorter, letter by letter.
      if (taken !== undefined && !(maxLength && next.length > Math.max(maxLength, text.length))) setText(taken);
    };
    if (seen !== stored) {
      setSeen(stored);
      // What was typed meanwhile is newer than what the store tells. A default stands as it is, even if nobody could type it.
      if (text === seen) (stored === textOf(defaultValue) ? setText : type)(stored);
      // The first part has been sent.
      else if (seen.endsWith(stored) && text.startsWith(seen)) setText(text.slice(seen.length - stored.length));
    }
    useDefault(object.id, defaultValue, doesBindingContainRandomFormula(object.attributes?.defaultValue));
    const active = use(ActiveContext);
    useEffect(() => {
      if (active && autoFocus) field.current?.focus();
    }, [active, autoFocus]);

    return (
      <Tap object={object} style={object.layout}>
        <TextInput
          ref={field}
          value={text}
          onChange={forgetPress}
          onChangeText={type}
          onBlur={write}
          onSubmitEditing={form?.submit}
          {...keyboardOf(inputType)}
          {...{ multiline, maxLength, placeholder }}
          placeholderTextColor={placeholderColor}
          returnKeyType={multiline ? 'default' : 'done'}
          underlineColorAndroid="transparent"
          aria-label={label ?? placeholder}
          style={[
            styles.field,
            multiline && styles.multiline,
            style,
            { minHeight: height, paddingHorizontal: padding, paddingVertical: multiline ? padding : 0 },
          ]}
        />
      </Tap>
    );
  },
};

const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

const styles = StyleSheet.create({
  field: { backgroundColor: 'white', outlineStyle: 'solid', outlineWidth: 0 },
  multiline: { textAlignVertical: 'top' },
});
