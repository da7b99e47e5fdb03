import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'Masked Form',
  props: [
    {
      name: 'formatCode',
      type: 'text',
      choices: [
        'au_phone',
        'au_zipcode',
        'br_cpf',
        'br_phone',
        'br_zipcode',
        'ca_phone',
        'ca_sin',
        'ca_zipcode',
        'fr_nin',
        'fr_phone',
        'fr_zipcode',
        'gb_phone',
        'gb_zipcode',
        'us_phone',
        'us_ssn',
        'us_zipcode',
        'custom',
      ],
    },
    { name: 'customFormat', type: 'text' },
    { name: 'customInputType', type: 'text', choices: ['numbers', 'numbers_letters'] },
  ],
  childComponents: [
    {
      name: 'label',
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text' },
        { name: 'color', type: 'color' },
      ],
    },
    {
      name: 'input',
      props: [
        { name: 'defaultText', type: 'text' },
        { name: 'mustFill', type: 'boolean' },
        { name: 'errorMustFillText', type: 'text' },
        { name: 'textColor', type: 'color' },
        { name: 'backgroundColor', type: 'color' },
        { name: 'borderColor', type: 'color' },
        { name: 'errorColor', type: 'color' },
        { name: 'borderRadius', type: 'number' },
        { name: 'placeholderColor', type: 'color' },
      ],
    },
    {
      name: 'submitButton',
      props: [
        { name: 'title', type: 'text' },
        { name: 'titleColor', type: 'color' },
        { name: 'backgroundColor', type: 'color' },
        { name: 'borderRadius', type: 'number' },
        { name: 'useActions', type: 'action' },
      ],
    },
  ],
} as const satisfies LibraryComponentManifest;
