import { useState } from 'react';
import { TextInput, type TextInputChangeEvent, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Text } from '../../../kit/Text.tsx';
import { typeface } from '../../../kit/typeface.ts';
import { Button } from '../../../material-components/src/Button/Button.tsx';
import { branding, radius, shade, size, space, state } from '../../../tokens.ts';
import type manifest from './manifest.ts';
import { caretIn, clean, formatText, isFull, map, typeNumbers } from './mask.ts';

/** One field that writes what is typed in its form: a telephone number, a postcode. */
export function MaskedForm({ formatCode, customFormat, customInputType, label, input = {}, submitButton = {} }: PropsOf<typeof manifest>) {
  const { defaultText = '', mustFill, errorMustFillText, textColor = branding.text, backgroundColor = '#fff' } = input;
  const { borderColor = shade.edge, errorColor = state.error, borderRadius = radius.control, placeholderColor = '#757575' } = input;
  const mask = map(formatCode, customFormat, customInputType);
  const [typed, setTyped] = useState<string>();
  const maskedText = typed ?? formatText(defaultText, mask);
  const [hasError, setHasError] = useState(false);
  const [caret, setCaret] = useState<{ readonly start: number; readonly end: number }>();

  const change = ({ nativeEvent: { text, target } }: TextInputChangeEvent) => {
    const formatted = formatText(text, mask);
    setTyped(formatted);
    setHasError(false);
    // The browser puts it behind a text that isn't the typed one. Phones keep it in its place.
    const at = (target as unknown as Partial<HTMLInputElement> | undefined)?.selectionStart;
    if (typeof at !== 'number') return;
    const start = caretIn(formatted, text.slice(0, at), mask);
    setCaret({ start, end: start });
  };
  const handleSubmit = () => {
    if (mustFill && !isFull(maskedText, mask)) setHasError(true);
    else return submitButton.useActions?.(maskedText, clean(maskedText, mask));
  };
  return (
    <View style={{ alignSelf: 'stretch' }}>
      {label?.enabled && label.text && (
        <Text kind="label" color={label.color} style={{ marginBottom: 10 }}>
          {label.text}
        </Text>
      )}
      <TextInput
        aria-label={label?.text ?? mask.value}
        value={maskedText}
        onChange={change}
        selection={caret}
        placeholder={mask.value}
        placeholderTextColor={placeholderColor}
        inputMode={mask.inputType === typeNumbers ? 'numeric' : 'text'}
        autoCorrect={false}
        style={[
          typeface('body'),
          { minHeight: size.touch, paddingHorizontal: space.l, borderWidth: 1, borderRadius, backgroundColor, color: textColor },
          { borderColor: hasError ? errorColor : borderColor },
        ]}
      />
      {hasError && (
        <Text kind="alert" role="alert" color={errorColor} style={{ marginTop: space.xs }}>
          {errorMustFillText}
        </Text>
      )}
      <View style={{ height: 40 }} />
      <SubmitButton {...submitButton} onSubmit={handleSubmit} />
    </View>
  );
}

type SubmitProps = NonNullable<PropsOf<typeof manifest>['submitButton']> & { readonly onSubmit: () => unknown };

const SubmitButton = ({ onSubmit, title, backgroundColor = '#00A898', titleColor = '#FFF', borderRadius = radius.control }: SubmitProps) => (
  <Button text={title} upperCase={false} primaryColor={backgroundColor} contrastColor={titleColor} borderRadius={borderRadius} action={onSubmit} />
);
