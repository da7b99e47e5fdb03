import { expect, test } from 'vitest';
import type { BindingSource } from '../../definition/binding.ts';
import { getAutosaveAction } from './autosave.ts';

const user: BindingSource = { type: 'data', dataType: 'object', tableId: 'users', selector: { type: 'CURRENT_USER_SELECTOR' } };
const student: BindingSource = { ...user, tableId: 'students', selector: { type: 'LIST_ITEM_SELECTOR', listObjectId: 'list' } };
const cast: BindingSource = { type: 'manyToManyRelation', fieldId: 'cast', source: user };
const studio: BindingSource = { type: 'belongsToRelation', dataType: 'object', fieldId: 'studio', selector: user.selector, source: user };
const field = (source?: BindingSource): BindingSource => ({ type: 'field', fieldId: 'active', source });
const update = (bindingId: BindingSource, source: unknown) => ['updateObject', { bindingId, fields: [{ fieldId: 'active', source }] }];

test.each<[string, BindingSource | undefined, unknown, unknown[]]>([
  ['a field of a record', field(student), false, update(student, false)],
  ["a field of the signed-in user's studio", field({ ...student, source: studio }), 'yes', update(studio, 'yes')],
  [
    'a link that is made',
    { type: 'autosave', source: cast, value: student },
    true,
    ['createAssociation', { fieldId: 'cast', object1: user, object2: student }],
  ],
  ['a link that goes', { type: 'autosave', source: cast, value: student }, false, ['deleteAssociation', { fieldId: 'cast', object1: user, object2: student }]],
  ['a field of nothing', field(), 1, [undefined, undefined]],
  ['nothing', undefined, 1, [undefined, undefined]],
])('a new value is written to %s', (_, source, value, expected) => {
  const action = getAutosaveAction(source, { source: value as never });
  expect([action?.actionType, action?.options]).toEqual(expected);
});
