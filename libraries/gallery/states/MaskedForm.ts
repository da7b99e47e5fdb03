import type { MaskedForm } from '../../masked-form/src/MaskedForm/MaskedForm.tsx';
import { branding } from '../../tokens.ts';
import { type States, slow } from '../sample.ts';

const submitButton = { title: 'Save', backgroundColor: branding.secondary, useActions: slow };

export default {
  'A telephone number that must be whole': {
    formatCode: 'us_phone',
    label: { enabled: true, text: 'Telephone' },
    input: { mustFill: true, errorMustFillText: 'Please enter all ten digits.' },
    submitButton,
  },
  'A postcode, filled in': { formatCode: 'gb_zipcode', input: { defaultText: 'ec1a1bb' }, submitButton },
} satisfies States<typeof MaskedForm>;
