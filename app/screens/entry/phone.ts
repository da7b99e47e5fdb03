import type { Actions } from '../../builders/actions.ts';
import { editForm, required } from '../../builders/form.ts';
import { place } from '../../builders/library.ts';
import { label, row, when } from '../../builders/objects.ts';
import { user } from '../../builders/sources.ts';

/** Asks for the user's phone number, in the way that fits where it is from. Either way the whole number ends up in one field. */
export const phone = (text: string, ...then: Actions[]) => [
  row(
    { minHeight: 44 },
    label('My number is from another country', {}, { flex: 1 }),
    place('switch', 'Switch', { toggle: user.PhoneDetailsViewFlag, color: '@primary', label: 'My number is from another country' }),
  ),
  when(user.PhoneDetailsViewFlag.isFalse, editForm(user, { called: 'phone', fields: [['PhoneNumber', required]], submit: [text, ...then] })),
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
