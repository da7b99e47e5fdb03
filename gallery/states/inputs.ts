import type { BindingSource } from '../../lib/definition/binding.ts';
import { all, bind, inRow, list } from '../../tools/define.ts';
import { type Components, fillable, object } from '../object.ts';

const input = (look: object) => object('input', { ...fillable, ...look });
const venues = bind(all('venues'), { options: { labelField: 'name' } });
const select = (look: object) => object('select', { ...fillable, select: venues, placeholder: 'Choose a venue', ...look });
const venue: BindingSource = { type: 'belongsToRelation', dataType: 'object', tableId: 'venues', fieldId: 'venue', source: inRow('dances', 'chosen') };
const place = { name: 'Town Hall', fullAddress: '1 Market Square, Northfield', coordinates: { latitude: 44.46, longitude: -93.16 } };

export const inputs: Components = {
  'Text input': {
    Empty: input({ inputType: 'default', placeholder: 'Name of the dance' }),
    'With a text to begin with': input({ inputType: 'default', label: 'Name', defaultValue: 'The Snow Queen' }),
    'Several lines': input({ inputType: 'default', multiline: true, height: 96, placeholder: 'Notes' }),
    'A number': input({ inputType: 'number', placeholder: 'Length in seconds' }),
    'An e-mail address': input({ inputType: 'email', placeholder: 'Email' }),
    'A password': input({ inputType: 'password', label: 'Password', defaultValue: 'showtime' }),
    'Small letters, eight at most': input({ inputType: 'lowercase', maxLength: 8, placeholder: 'Studio code' }),
  },
  Select: {
    'Nothing chosen': select({}),
    "With a record's own to begin with": list('chosen', all('dances', { options: { limit: 1 } }), [select({ defaultValue: bind(venue) })]),
  },
  Checkbox: { 'To be ticked': object('checkbox', { label: 'Present', activeColor: '@primary', inactiveColor: fillable.borderColor }) },
  'Date picker': {
    'Day and time': object('datePicker', { ...fillable, label: 'Start', placeholder: 'Start' }),
    'A day': object('datePicker', { ...fillable, label: 'Day', placeholder: 'Day', datePickerStyle: 'dateOnly' }),
  },
  'Image upload': {
    Small: object('imageUpload', { height: 96, borderRadius: 10, label: 'Costume' }, { layout: { width: 96 } }),
    'As wide as the page': object('imageUpload', { ...fillable, color: '@secondary', height: 160, imageUploadType: 'fullWidth', label: 'Costume' }),
  },
  'File upload': { 'To be chosen': object('fileUpload', { ...fillable, color: '@secondary', height: 80, label: 'Plan' }) },
  'Location input': {
    Empty: object('locationInput', { ...fillable, icon: 'place', placeholder: 'Where is it?' }),
    'With a place to begin with': object('locationInput', { ...fillable, label: 'Place', defaultValue: { defaultType: 'custom', value: place } }),
  },
};
