import type { Actions } from '../../builders/actions.ts';
import { editForm, required } from '../../builders/form.ts';
import { when } from '../../builders/objects.ts';
import { user } from '../../builders/sources.ts';
import { flagSwitch } from '../../builders/switches.ts';

/** Asks for the user's phone number, in the way that fits where it is from. Either way the whole number ends up in one field. */
export const phone = (text: string, ...then: Actions[]) => [
  flagSwitch('My number is from another country', user.PhoneDetailsViewFlag),
  when(
    user.PhoneDetailsViewFlag.isFalse,
    editForm(user, {
      called: 'phone',
      fields: [['PhoneNumber', required]],
      hidden: { PhoneNumberIntlCountryCode: null, PhoneNumberIntlNumber: null },
      submit: [text, ...then],
    }),
  ),
  when(
    user.PhoneDetailsViewFlag.isTrue,
    editForm(user, {
      called: 'foreign-phone',
      fields: [
        ['PhoneNumberIntlCountryCode', { required: true, label: 'Country Code', placeholder: 'Enter country code, such as +44...' }],
        ['PhoneNumberIntlNumber', { required: true, label: 'Phone Number' }],
      ],
      hidden: typed => ({ PhoneNumber: [typed.PhoneNumberIntlCountryCode, ' ', typed.PhoneNumberIntlNumber] }),
      submit: [text, ...then],
    }),
  ),
];
