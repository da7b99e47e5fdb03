import { expect, test } from 'vitest';
import type { State } from '../data/state.ts';
import type { Device } from '../platform/device.ts';
import { openLink } from './openLink.ts';
import { addRelatedBindings } from './relatedBindings.ts';

test.each([
  ['x.example/a b', 'in app: https://x.example/a%20b'],
  ['HTTPS://x.example', 'in app: HTTPS://x.example'],
  ['tel:+1 555', 'in system: tel:+1 555'],
  [' JavaScript:alert(1)', 'alert: Could not load link'],
  ['java\tscript:alert(1)', 'alert: Could not load link'],
  ['\u0001data:text/html,x', 'alert: Could not load link'],
  ['file:///etc/passwd', 'alert: Could not load link'],
  ['broken:link', 'alert: Could not load link'],
])('the link %j opens: %s', async (url, expected) => {
  let seen = '';
  const open = (where: string) => async (link: string) => {
    if (link.startsWith('broken')) throw Error('Nobody opens this');
    seen = `in ${where}: ${link}`;
  };
  const device = { openInApp: open('app'), openInSystem: open('system'), alert: (title: string) => (seen = `alert: ${title}`) };
  await openLink(url, device as unknown as Device);
  expect(seen).toBe(expected);
});

test('a new record brings its parents along, but no parent hides another new record', () => {
  const to = (tableId: string) => ({ type: { type: 'belongsTo' as const, tableId } });
  const datasources = { db: { tables: { props: { fields: { event: to('events'), studio: to('studios') } }, events: { fields: { studio: to('studios') } } } } };
  const tables = { props: { 1: { id: 1, event: 2, studio: 3 } }, events: { 5: { id: 5, studio: 4 } } };
  const created = { 'db.props': 1, 'db.events': 5, 'db.unknown': 6 };
  expect(addRelatedBindings(created, { data: { tables } } as unknown as State, { datasources })).toEqual({ ...created, 'db.studios': 3 });
});
