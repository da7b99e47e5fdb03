import { expect, test } from 'vitest';

process.env.TZ = 'America/New_York';

import type { Comparator, DataType, FilterCondition } from '../definition/binding.ts';
import { conditionCases } from '../definition/condition-cases.ts';
import { type ConditionOptions, evaluateCondition } from './conditions.ts';
import type { Context } from './context.ts';
import { applyFilter } from './filters.ts';

test('the device keeps what the server would find', () => {
  const wrong = conditionCases.filter(([type, value, comparator, comparison, holds, comparison2]) => {
    const context = { services: { getDatasources: () => ({ db: { tables: { cases: { fields: { value: { type } } } } } }) } } as unknown as Context;
    const filter = { fieldId: 'value', comparator, comparison, comparison2 } as FilterCondition;
    const source = { type: 'data', datasourceId: 'db', tableId: 'cases', options: { filter } } as const;
    return Boolean(applyFilter([{ id: 1, value }], source, context, value => value, false).length) !== holds;
  });
  expect(wrong).toEqual([]);
});

const berlin = { coordinates: { latitude: 52.52, longitude: 13.405 } };
const munich = { coordinates: { latitude: 48.137, longitude: 11.575 } };

test.each<[DataType, unknown, Comparator, unknown, boolean, ConditionOptions?]>([
  ['text', 'Spring show', '!=', 'Spring Show', true],
  ['object', { id: 5, name: 'Mia' }, '==', '5', true],
  ['object', 5, '!=', { id: 5 }, false],
  ['list', [{ id: 5 }], 'listContains', 5, true],
  ['list', [{ id: 5 }], 'listNotContains', { id: 6 }, true],
  ['list', [], 'listContains', undefined, true],
  ['list', [{ id: 5 }], 'listContains', undefined, false],
  ['list', undefined, 'listContains', undefined, false],
  ['list', undefined, 'listNotContains', 5, false],
  // Ten in the evening here.
  ['dateOnly', '2026-05-01', '==', '2026-05-02T02:00:00Z', true],
  ['date', '2026-05-02T02:00:00Z', '<', '2026-05-02', true],
  ['location', berlin, 'distanceLessThan', munich, true, { radius: '505', unit: 'km' }],
  ['location', berlin, 'distanceGreaterThan', munich, true, { radius: 310, unit: 'miles' }],
  ['location', null, 'distanceLessThan', munich, false, { radius: 505 }],
  ['image', { url: 'a.png' }, '!=', undefined, true],
  ['text', 'a', 'like' as Comparator, 'a', false],
])('%s %o %s %o is %s', (dataType, value, comparator, comparison, holds, options) =>
  expect(evaluateCondition(value, comparator, dataType, comparison, undefined, options)).toBe(holds),
);
