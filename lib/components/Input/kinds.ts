import type { TextInputProps } from 'react-native';

const plain: TextInputProps = { keyboardType: 'default', autoCapitalize: 'none', autoCorrect: true, secureTextEntry: false };
const keyboards: { readonly [inputType: string]: TextInputProps } = {
  default: { autoCapitalize: 'sentences' },
  // "oneTimeCode" keeps the phone from offering to make up a password.
  password: { autoCorrect: false, secureTextEntry: true, textContentType: 'oneTimeCode' },
  email: { keyboardType: 'email-address', autoCorrect: false, textContentType: 'oneTimeCode' },
};
/** How the phone helps with typing. */
export const keyboardOf = (inputType = ''): TextInputProps => ({ ...plain, ...keyboards[inputType] });

/** "12,5" where people write decimals with a comma. Without it that would be 125. */
const withPoint = (text: string) => (text.includes(',') && (0.5).toLocaleString().includes(',') ? text.replace(',', '.') : text);

/** Phones put a blank after the number or the address that they suggest. */
const rules: { readonly [inputType: string]: (text: string) => string | undefined } = {
  // So far it may still be a sign, or end in a point.
  number: text => {
    const number = withPoint(text.trim());
    return /^-?\d*\.?\d*$/.test(number) ? number : undefined;
  },
  lowercase: text => text.toLowerCase(),
  email: text => text.trim(),
};
/** What an input makes of a text. Nothing: it doesn't take it. */
export const accept = (text: string, inputType = '') => (rules[inputType] ? rules[inputType](text) : text);
