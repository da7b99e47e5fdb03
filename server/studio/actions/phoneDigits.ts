import { action } from '../action.ts';
import { studio } from '../rules/who.ts';

/** No phone number in the world has more. */
const LONGEST = 15;

/** A guardian's number as typed, turned into one number with its country's code. `country` is "1", or "-" when the code is typed with the number. */
export const phoneDigits = action('phoneDigits', studio, ({ country, number }) => {
  const typed = number.replace(/\D/g, '').replace(/^00/, '');
  const digits = country === '1' && typed.length === 10 ? `1${typed}` : typed;
  return { 'Phone Number': digits && digits.length <= LONGEST ? Number(digits) : null };
});
