export const typeNumbers = 'numbers';
const typeNumbersAndLetters = 'numbers_letters';

/** Each "#" takes a letter or digit; the other characters stand as they are. */
interface Mask {
  readonly code: string;
  readonly value: string;
  readonly inputType: string;
}

/** British postcodes have five to seven letters and digits; whatever their length, the blank stands before the last three. */
const BRITISH = 'gb_zipcode';

const masks: { readonly [code: string]: readonly [value: string, inputType: string] } = {
  au_phone: ['(##) #### ####', typeNumbers],
  au_zipcode: ['####', typeNumbers],
  br_cpf: ['###.###.###-##', typeNumbers],
  br_phone: ['(##) #####-####', typeNumbers],
  br_zipcode: ['#####-###', typeNumbers],
  ca_phone: ['(###) ###-####', typeNumbers],
  ca_sin: ['### ### ###', typeNumbers],
  ca_zipcode: ['### ###', typeNumbersAndLetters],
  fr_nin: ['# ## ## ## ### ### ##', typeNumbers],
  fr_phone: ['# ## ## ## ##', typeNumbers],
  fr_zipcode: ['## ###', typeNumbers],
  gb_phone: ['(###) #### ####', typeNumbers],
  [BRITISH]: ['#### ###', typeNumbersAndLetters],
  us_phone: ['(###) ###-####', typeNumbers],
  us_ssn: ['###-##-####', typeNumbers],
  us_zipcode: ['#####', typeNumbers],
};

export function map(code = '', customFormat = '', customInputType = ''): Mask {
  if (!code || code === 'custom') {
    const inputType = customInputType || typeNumbersAndLetters;
    if (inputType !== typeNumbers && inputType !== typeNumbersAndLetters) throw Error(`Unknown input type: ${inputType}`);
    return { code, value: code && customFormat.replace(/[^# /()+.,;:_-]/g, ''), inputType };
  }
  if (!masks[code]) throw Error(`Unknown format code: ${code}`);
  const [value, inputType] = masks[code];
  return { code, value, inputType };
}

/** What counts of a text: without blanks and signs. */
export const clean = (text: string, { inputType }: Mask) => (inputType === typeNumbers ? text.replace(/\D/g, '') : text.toUpperCase().replace(/[^A-Z\d]/g, ''));

export function formatText(text: string, mask: Mask) {
  if (!text) return '';
  let rest = clean(text, mask);
  if (mask.code === BRITISH) return rest.slice(0, 7).replace(/^(..+)(...)$/, '$1 $2');
  let formatted = '';
  for (const character of mask.value) {
    if (!rest) break;
    formatted += character === '#' ? rest[0] : character;
    if (character === '#') rest = rest.slice(1);
  }
  return formatted;
}

/** Signs at the end of the mask aren't waited for: they only come with a character behind them. */
export const isFull = (formatted: string, { code, value }: Mask) => formatted.length >= (code === BRITISH ? 6 : value.lastIndexOf('#') + 1);

/** Where the caret stands in a formatted text, once as much of that is before it as was of what was typed. */
export function caretIn(formatted: string, typedBefore: string, mask: Mask) {
  const { length } = clean(typedBefore, mask);
  let place = 0;
  while (place < formatted.length && clean(formatted.slice(0, place), mask).length < length) place++;
  return place;
}
