import { afterEach, expect, test, vi } from 'vitest';

// An evening here is the next day in UTC.
process.env.TZ = 'America/New_York';

import { remember } from '../data/remember.ts';
import type { State } from '../data/state.ts';
import type { Format, Formula, Value } from '../definition/binding.ts';
import type { Context } from './context.ts';
import { getBindingValue } from './evaluate.ts';

afterEach(() => void vi.unstubAllEnvs());

const context = { read: select => select({} as never), now: new Date('2026-05-02T02:00:00Z') } as Context;
const formatted = (x: unknown, format: Format, read = context.read) =>
  getBindingValue({ type: 'binding', source: { type: 'param', paramId: 'x' }, format }, { ...context, read, route: { target: '', key: '', params: { x } } });
const commas = { type: 'commas', suffix: 'dances', suffixSingular: 'dance' };

test.each<[unknown, Format, string]>([
  [1234567, { type: 'commas' }, '1,234,567'],
  [4.5, { type: 'commas' }, '4.5'],
  [0, commas, '0 dances'],
  [1, commas, '1 dance'],
  ['2', { ...commas, prefix: 'are', prefixSingular: 'is' }, 'are 2 dances'],
  ['2026-05-02T02:00:00Z', { type: 'absoluteDate' }, 'May 1, 2026'],
  ['2026-05-02T02:00:00Z', { type: 'absoluteDatetime' }, 'May 1, 2026, 10:00 PM'],
  ['2026-05-02T02:00:00Z', { type: 'dateOnlyAbsolute' }, 'May 1, 2026'],
  ['2026-05-02', { type: 'dateOnlyAbsolute' }, 'May 2, 2026'],
  ['2026-05-02T02:00:00Z', { type: 'dateOnlyUniversal' }, 'May 2, 2026'],
  ['2026-05-02', { type: 'dateOnlyYearNumberLong' }, 'May 2, 2026'],
  ['2026-05-02', { type: 'dateOnlyRelative' }, 'tomorrow'],
  ['2026-05-01', { type: 'dateOnlyRelative' }, 'today'],
  ['2026-08-15', { type: 'dateOnlyRelative' }, 'in 3 months'],
  ['2026-05-02T01:59:40Z', { type: 'relativeDate' }, 'now'],
  ['2026-05-02T01:50:00Z', { type: 'relativeDate' }, '10 minutes ago'],
  ['2026-05-05T03:00:00Z', { type: 'relativeDate' }, 'in 3 days'],
  ['2026-05-02T04:00:00+02:00', { type: 'iso' }, '2026-05-02T02:00:00.000Z'],
  ['soon', { type: 'absoluteDate' }, 'soon'],
  ['', { type: 'commas' }, ''],
])('%s as %o is "%s"', (value, format, expected) => expect(formatted(value, format)).toBe(expected));

test('a screen that travels along tells the time of where it is', () => {
  const told = remember(
    () => ({}) as State,
    read => formatted('2026-05-02T02:00:00Z', { type: 'absoluteDatetime' }, read),
  );
  expect(told()).toBe('May 1, 2026, 10:00 PM');
  vi.stubEnv('TZ', 'Asia/Kathmandu');
  expect(told()).toBe('May 2, 2026, 7:45 AM');
});

const now = { type: 'dateTime', dataType: 'date' } as const;
const today = { type: 'dateTime', dataType: 'dateOnly' } as const;
const calculated = (parsedFormula: Value, outputDataType?: Formula['outputDataType']) =>
  getBindingValue({ type: 'formula', parsedFormula, outputDataType }, context);

test.each<[Value, Formula['outputDataType'], unknown]>([
  ['2', 'number', 2],
  [['sum', '1', ['product', '2', '3']], 'number', 7],
  [['round', '-2.5'], undefined, -2],
  [['floor', '-0.5'], undefined, -1],
  [['division', '0', '0'], undefined, null],
  [['division', '1', '0'], undefined, Number.POSITIVE_INFINITY],
  [['cube', '3'], undefined, 0],
  [['round', ['kilometers', '52.52', '13.405', '48.137', '11.575']], 'number', 504],
  [now, 'date', '2026-05-02T02:00:00.000Z'],
  [['sum', now, '7'], 'date', '2026-05-09T02:00:00.000Z'],
  [now, 'dateOnly', '2026-05-01'],
  [['subtraction', today, ['abs', '-2']], 'dateOnly', '2026-04-29'],
  [today, 'number', 20574],
  [today, 'date', '2026-05-01T04:00:00.000Z'],
  [['subtraction', today, today], 'date', null],
  [['subtraction', now, '999999999'], 'date', '0001-01-01T00:00:00.000Z'],
  [['sum', today, '3000000'], 'dateOnly', '9999-12-31'],
])('%o as %s gives %s', (formula, type, expected) => expect(calculated(formula, type)).toBe(expected));

test('a week later it is the same minute', () => {
  const formula = { type: 'formula', parsedFormula: ['sum', now, '7'], outputDataType: 'date' } as const;
  expect(getBindingValue(formula, { ...context, now: new Date('2026-05-02T02:24:00Z') })).toBe('2026-05-09T02:24:00.000Z');
});

test('now is moved by days of the calendar, whatever their length', () => {
  const at = (options: object) => getBindingValue({ ...now, options }, { ...context, now: new Date('2026-03-09T02:30:00Z') });
  expect([at({}), at({ offset: -1 }), at({ offset: -0.5 }), at({ offset: -1, startOfDay: true })]).toEqual([
    '2026-03-09T02:30:00.000Z',
    '2026-03-08T03:30:00.000Z',
    '2026-03-08T14:30:00.000Z',
    '2026-03-07T05:00:00.000Z',
  ]);
});
