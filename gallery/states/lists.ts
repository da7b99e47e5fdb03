import type { DataType } from '../../lib/definition/binding.ts';
import type { ScreenDefinition } from '../../lib/definition/screen.ts';
import { shade } from '../../libraries/tokens.ts';
import { all, bind, field, inRow, list } from '../../tools/define.ts';
import { type Components, object, words } from '../object.ts';

const nameIn = (list: string, table = 'dances') => bind(field(inRow(table, list), 'name'));
const line = () => object('line', { borderColor: shade.line, borderWidth: 1 }, { layout: { marginTop: 8 } });
const cast = all('students', { type: 'manyToManyRelation', fieldId: 'cast', source: inRow('dances', 'nested') });
const picture = {
  type: 'imageBinding',
  binding: bind(field(inRow('dances', 'grid'), 'picture', 'image')),
  options: { placeholderImageEnabled: true, placeholderImage: 'event' },
};

const columns: readonly (readonly [fieldId: string, type: DataType, format?: object])[] = [
  ['name', 'text'],
  ['length', 'number', { columnAlignment: 'right', columnWidth: 'narrow' }],
  ['day', 'dateOnly', { type: 'dateOnlyAbsolute' }],
  ['active', 'boolean', { columnAlignment: 'center', columnWidth: 'narrow' }],
  ['picture', 'image'],
  ['plan', 'file'],
  ['notes', 'text', { textLength: 'multiLine' }],
];
export function table(id: string, tableId: string) {
  const fields = columns.map(([fieldId, type, format]) => ({
    type,
    label: fieldId[0]!.toUpperCase() + fieldId.slice(1),
    fieldId,
    binding: bind(field(inRow(tableId, id), fieldId, type), { format: format as never }),
  }));
  const empty = { emptyStateTitleText: 'No dances yet', emptyStateBodyText: 'What you add shows here.', height: 160 };
  const source = all(tableId, { sort: { fieldId: 'name', type: 'text' } });
  const attributes = { pageSize: 4, fields, ...empty, borderColor: shade.line, borderWidth: 1, borderRadius: 4 };
  return object('table', attributes, { id, dataBinding: bind(source, { id, bindingType: 'list' }) });
}

/** Several screens could place it. */
export const badge: ScreenDefinition = {
  id: 'badge',
  name: 'Badge',
  layout: { fixed: [], body: [words('Backstage pass', { color: '@secondary', fontWeight: '700' })] },
};

export const lists: Components = {
  List: {
    Rows: list('rows', all('dances'), [words(nameIn('rows')), line()]),
    'A grid': list(
      'grid',
      all('dances'),
      [object('image', { imageType: 'dynamic', imageBinding: picture, borderRadius: 4 }, { layout: { height: 80 } }), words(nameIn('grid'))],
      { attributes: { listType: 'grid', columnCount: 3 } },
    ),
    'Lists in a list': list('nested', all('dances', { options: { limit: 2 } }), [
      words(nameIn('nested'), { fontWeight: '600' }),
      list('cast', cast, [words(nameIn('cast', 'students'))]),
    ]),
    'Without records there is nothing to see': list('empty', all('nobody'), []),
  },
  Table: { 'In pages': table('table', 'dances'), Empty: table('empty table', 'nobody') },
  'Component instance': { 'Shared by several screens': object('componentInstance', { componentId: 'badge' }) },
};
