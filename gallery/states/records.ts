import { all, bind, field, inRow } from '../../journeys/define.ts';
import type { BindingSource, DataType } from '../../lib/definition/binding.ts';
import type { FormFieldDefinition, FormReference } from '../../lib/definition/form.ts';
import type { ObjectDefinition, ScreenDefinition } from '../../lib/definition/screen.ts';
import { shade } from '../../libraries/tokens.ts';
import { type Components, fillable, object, words } from '../object.ts';

const nameOf = (list: string, table = 'dances') => bind(field(inRow(table, list), 'name'));
export const list = (id: string, source: BindingSource, row: readonly ObjectDefinition[], attributes: object = {}, more?: object): ObjectDefinition =>
  object(
    'list',
    { rowMargin: 8, ...attributes },
    {
      id,
      dataBinding: bind(source, { id, bindingType: 'list', ...more }),
      children: [
        object('section', { backgroundColor: '#fff', borderColor: shade.line, borderWidth: 1, borderRadius: 4 }, { layout: { padding: 12 }, children: row }),
      ],
    },
  );

const look = { fieldStyles: { inputs: { ...fillable, errorColor: '#d52626', accentColor: '@secondary' }, labels: { color: '@text', fontWeight: '500' } } };
const row = (fieldId: string, type: FormFieldDefinition['type'], more?: Partial<FormFieldDefinition>): FormFieldDefinition => ({
  fieldId,
  type,
  label: fieldId[0]!.toUpperCase() + fieldId.slice(1),
  placeholder: `Enter ${fieldId}...`,
  requiredText: 'This field is required.',
  ...more,
});
const venues = bind(all('venues'), { options: { labelField: 'name' } });
const fields = [
  row('name', 'text', { required: true }),
  row('notes', 'text', { multiline: true }),
  row('length', 'number'),
  row('start', 'date'),
  row('day', 'dateOnly'),
  row('venue', { type: 'belongsTo', tableId: 'venues' }, { binding: venues }),
  row('place', 'location', { icon: 'place' }),
  row('picture', 'image'),
  row('plan', 'file'),
  row('active', 'boolean'),
];
export const form = (id: string, reference: FormReference, tableId = 'dances', shown = fields) =>
  object(
    'form',
    {
      collection: { datasourceId: 'db', tableId },
      reference,
      fields: shown,
      submitButton: { text: 'SAVE', backgroundColor: '@primary', fontWeight: '700', padding: 14 },
      secondaryButton: { enabled: true, text: 'Not now', padding: 14 },
      ...look,
    },
    { id, dataBinding: bind(reference as BindingSource, { id }) },
  );

const columns: readonly (readonly [fieldId: string, type: DataType, format?: object])[] = [
  ['name', 'text'],
  ['length', 'number', { columnAlignment: 'right', columnWidth: 'narrow' }],
  ['day', 'dateOnly', { type: 'dateOnlyAbsolute' }],
  ['active', 'boolean', { columnAlignment: 'center', columnWidth: 'narrow' }],
  ['picture', 'image'],
  ['plan', 'file'],
  ['notes', 'text', { textLength: 'multiLine' }],
];
export const table = (id: string, tableId: string) =>
  object(
    'table',
    {
      pageSize: 4,
      fields: columns.map(([fieldId, type, format]) => ({
        type,
        label: fieldId[0]!.toUpperCase() + fieldId.slice(1),
        fieldId,
        binding: bind(field(inRow(tableId, id), fieldId, type), { format: format as never }),
      })),
      emptyStateTitleText: 'No dances yet',
      emptyStateBodyText: 'What you add shows here.',
      height: 160,
      borderColor: shade.line,
      borderWidth: 1,
      borderRadius: 4,
    },
    { id, dataBinding: bind(all(tableId, { sort: { fieldId: 'name', type: 'text' } }), { id, bindingType: 'list' }) },
  );

const cast = all('students', { type: 'manyToManyRelation', fieldId: 'cast', source: inRow('dances', 'nested') });
const picture = {
  type: 'imageBinding',
  binding: bind(field(inRow('dances', 'grid'), 'picture', 'image')),
  options: { placeholderImageEnabled: true, placeholderImage: 'event' },
};

/** Several screens could place it. */
export const badge: ScreenDefinition = {
  id: 'badge',
  name: 'Badge',
  layout: { fixed: [], body: [words('Backstage pass', { color: '@secondary', fontWeight: '700' })] },
};

export const records: Components = {
  Form: {
    'Makes a record': form('create', 'new'),
    'Shows and changes one': list('changed', all('dances', { options: { limit: 1 } }), [form('change', inRow('dances', 'changed'))]),
  },
  List: {
    Rows: list('rows', all('dances'), [words(nameOf('rows'))]),
    'A grid': list(
      'grid',
      all('dances'),
      [object('image', { imageType: 'dynamic', imageBinding: picture, borderRadius: 4 }, { layout: { height: 80 } }), words(nameOf('grid'))],
      {
        listType: 'grid',
        columnCount: 3,
      },
    ),
    'Lists in a list': list('nested', all('dances', { options: { limit: 2 } }), [
      words(nameOf('nested'), { fontWeight: '600' }),
      list('cast', cast, [words(nameOf('cast', 'students'))]),
    ]),
    'Empty: nothing to see': list('empty', all('nobody'), []),
  },
  Table: { 'In pages': table('table', 'dances'), Empty: table('empty table', 'nobody') },
  'Component instance': { 'Shared by several screens': object('componentInstance', { componentId: 'badge' }) },
};
