import { expect, test } from 'vitest';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { Binding, BindingSource } from '../lib/definition/binding.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { expectError } from './browser.ts';
import { startApp } from './harness.ts';

const label = (id: string, text: unknown, more: Partial<ObjectDefinition> = {}): ObjectDefinition => ({
  id,
  type: 'label',
  layout: { padding: 8 },
  ...more,
  attributes: { text, fontSize: 16, ...more.attributes },
});
const create = (id: string) => ({
  eventType: 'tap',
  actions: [{ id, actionType: 'createObject', options: { datasourceId: 'db', tableId: 'notes', fields: [{ fieldId: 'text', source: id }] } }],
});
const notes: BindingSource = { type: 'data', dataType: 'list', datasourceId: 'db', tableId: 'notes' };
const note = (selector: BindingSource['selector']): Binding => ({
  type: 'binding',
  id: 'note',
  source: { type: 'field', fieldId: 'text', dataType: 'text', source: { ...notes, dataType: 'object', selector } },
});
const list: Binding = { type: 'binding', id: 'list', bindingType: 'list', source: notes };
const isGone: Binding = {
  type: 'binding',
  id: 'gone',
  bindingType: 'visibility',
  comparator: 'true',
  source: { ...notes, type: 'field', dataType: 'boolean', fieldId: 'gone', selector: { type: 'ROUTE_PARAM_SELECTOR' } },
};

const app = (children: unknown[]): AppDefinition => ({
  id: 'test',
  name: 'Test',
  launchComponentId: 'home',
  libraryComponentManifests: {},
  datasources: { db: { tables: { notes: { fields: { text: { type: 'text' } } } } } },
  components: {
    home: {
      id: 'home',
      name: 'Home',
      dataBindings: { list },
      layout: { fixed: [], body: [{ id: 'body', type: 'wrapper', layout: { paddingTop: 40 }, children: children as ObjectDefinition[] }] },
    },
    note: { id: 'note', name: 'Note', layout: { fixed: [], body: [label('says', ['It says ', note({ type: 'ROUTE_PARAM_SELECTOR' })])] } },
  },
});
const open = (...children: unknown[]) => startApp({ definition: app(children), records: { notes: [{ text: 'First' }, { text: 'Second' }] } });

test('a tap runs all its lists once, however often it comes, and shows that they run', async () => {
  const { page, close } = await open(label('both', 'Create', { actions: { one: create('one'), two: create('two') } }));
  const calls: string[] = [];
  await page.route('**/tables/notes*', async route => {
    if (route.request().method() === 'POST') {
      calls.push(route.request().postData()!);
      await new Promise(resolve => setTimeout(resolve, 300));
    }
    await route.continue();
  });
  const button = page.getByRole('button', { name: 'Create' });
  await button.dblclick();
  expect(await button.getAttribute('aria-busy')).toBe('true');
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  expect(calls.sort()).toEqual(['{"text":"one"}', '{"text":"two"}']);
  await button.focus();
  await page.keyboard.press('Enter');
  await expect.poll(() => calls.length).toBe(4);
  await close();
});

test('a link opens its screen with the record of the row', async () => {
  const row = label('row', [note({ type: 'LIST_ITEM_SELECTOR', listObjectId: 'list' })], { link: { target: 'note' } });
  const { page, close } = await open({ id: 'list', type: 'list', dataBinding: list, children: [row] });
  await page.getByRole('button', { name: 'Second' }).click();
  await page.getByText('It says Second').waitFor();
  await close();
});

test('what is hidden keeps its room, unless its binding says otherwise, and is out of reach', async () => {
  const { page, close } = await open(
    label('top', 'Top'),
    label('away', 'Away', { actions: { one: create('one') }, attributes: { hidden: true } }),
    label('unknown', 'Unknown', { dataBinding: isGone }),
    label('gone', 'Gone', { dataBinding: { ...isGone, options: { affectLayout: true } } }),
    label('end', 'End'),
  );
  const y = async (text: string) => (await page.getByText(text, { exact: true }).boundingBox())!.y;
  const line = (await page.getByText('Top').locator('..').boundingBox())!.height;
  expect(Math.round((await y('End')) - (await y('Top')))).toBe(3 * line);
  expect(await page.getByRole('button').count()).toBe(0);
  expect(await page.getByText('Gone').count()).toBe(0);
  await close();
});

test('an object that cannot be drawn takes nothing else along', async () => {
  expectError(/^Could not draw unsolved/, /^Could not draw undrawn/, /^Error: Minified React error #31/);
  const undrawn = { collection: {}, reference: 'new', fields: [], submitButton: { text: {} } };
  const { page, close } = await open(
    label('before', 'Before'),
    { id: 'unsolved', type: 'form' },
    { id: 'undrawn', type: 'form', attributes: undrawn },
    { id: 'strange', type: 'hologram' },
    label('after', 'After'),
  );
  for (const text of ['Before', 'After']) await page.getByText(text).waitFor();
  await close();
});
