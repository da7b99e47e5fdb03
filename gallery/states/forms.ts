import type { BindingSource } from '../../lib/definition/binding.ts';
import type { FormFieldDefinition, FormReference } from '../../lib/definition/form.ts';
import { all, bind, inRow, list } from '../../tools/define.ts';
import { type Components, fillable, object } from '../object.ts';

const row = (fieldId: string, type: FormFieldDefinition['type'], more?: Partial<FormFieldDefinition>): FormFieldDefinition => ({
  fieldId,
  type,
  label: fieldId[0]!.toUpperCase() + fieldId.slice(1),
  placeholder: `Enter ${fieldId}...`,
  requiredText: 'This field is required.',
  ...more,
});
const fields = [
  row('name', 'text', { required: true }),
  row('notes', 'text', { multiline: true }),
  row('length', 'number'),
  row('start', 'date'),
  row('day', 'dateOnly'),
  row('venue', { type: 'belongsTo', tableId: 'venues' }, { binding: bind(all('venues'), { options: { labelField: 'name' } }) }),
  row('place', 'location', { icon: 'place' }),
  row('picture', 'image'),
  row('plan', 'file'),
  row('active', 'boolean'),
];
const look = {
  fieldStyles: { inputs: { ...fillable, errorColor: '#d52626', accentColor: '@secondary' }, labels: { color: '@text', fontWeight: '500' } },
  submitButton: { text: 'SAVE', backgroundColor: '@primary', fontWeight: '700', padding: 14 },
  secondaryButton: { enabled: true, text: 'Not now', padding: 14 },
};

export const form = (id: string, reference: FormReference, tableId = 'dances', shown = fields) =>
  object(
    'form',
    { collection: { datasourceId: 'db', tableId }, reference, fields: shown, ...look },
    { id, dataBinding: bind(reference as BindingSource, { id }) },
  );

export const forms: Components = {
  Form: {
    'Makes a record': form('create', 'new'),
    'Shows and changes one': list('changed', all('dances', { options: { limit: 1 } }), [form('change', inRow('dances', 'changed'))]),
  },
};
