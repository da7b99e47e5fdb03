import { expect, test } from 'vitest';
import type { Value } from '../lib/definition/binding.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { expectError } from '../tools/browser.ts';
import { all, app, bind, create, field, inRow, label, list, onRoute, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';

const says = (text: Value, more: Partial<ObjectDefinition> = {}): ObjectDefinition => {
  const object = label(text);
  return { ...object, layout: { padding: 8 }, ...more, attributes: { ...object.attributes, ...more.attributes } };
};
const write = (text: string) => ({ eventType: 'tap', actions: [create('notes', { text })] });
const isGone = bind(field(onRoute('notes'), 'gone', 'boolean'), { bindingType: 'visibility', comparator: 'true' });
const note = screen('note', label('It says ', bind(field(onRoute('notes'), 'text'))));
const open = (...children: readonly ObjectDefinition[]) =>
  startApp({
    definition: app({ notes: { fields: { text: { type: 'text' } } } }, screen('home', ...children), note),
    records: { notes: [{ text: 'First' }, { text: 'Second' }] },
  });

test('a tap runs all its lists once, however often it comes, and shows that they run', async () => {
  const { page, close } = await open(says('Create', { actions: { one: write('one'), two: write('two') } }));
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
  await page.keyboard.down('Enter');
  await expect.poll(() => calls.length).toBe(4);
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  // The key is still held down, and repeats itself.
  await page.keyboard.down('Enter');
  expect(await button.getAttribute('aria-busy')).toBe('false');
  await close();
});

test('a link opens its screen with the record of the row', async () => {
  const { page, close } = await open(list('notes', all('notes'), [says(bind(field(inRow('notes', 'notes'), 'text')), { link: { target: 'note' } })]));
  await page.getByRole('button', { name: 'Second' }).click();
  await page.getByText('It says Second').waitFor();
  await close();
});

test('typing in a field is no tap on the card around it', async () => {
  const field = { id: 'field', type: 'input', attributes: { placeholder: 'Name' } };
  const { page, close } = await open({ id: 'card', type: 'section', link: { target: 'note' }, children: [label('Card'), field] });
  await page.getByPlaceholder('Name').click();
  await page.keyboard.type('Ann Lee');
  await page.waitForTimeout(400);
  expect(await page.getByText('It says').count()).toBe(0);
  await page.getByText('Card').click();
  await page.getByText('It says').waitFor();
  await close();
});

test('what is hidden keeps its room, unless its binding says otherwise, and is out of reach', async () => {
  const { page, close } = await open(
    says('Top'),
    says('Away', { actions: { one: write('one') }, attributes: { hidden: true } }),
    says('Unknown', { dataBinding: isGone }),
    says('Gone', { dataBinding: { ...isGone, options: { affectLayout: true } } }),
    says('End'),
  );
  const box = async (text: string) => (await page.getByText(text, { exact: true }).boundingBox())!;
  const [top, end] = [await box('Top'), await box('End')];
  expect(end.y - top.y).toBe(3 * (top.height + 16));
  expect(await page.getByRole('button').count()).toBe(0);
  expect(await page.getByText('Gone').count()).toBe(0);
  await close();
});

test('an object that cannot be drawn takes nothing else along', async () => {
  expectError(/^Could not draw unsolved/, /^Could not draw undrawn/, /^Error: Minified React error #31/);
  const undrawn = { collection: {}, reference: 'new', fields: [], submitButton: { text: {} } };
  const { page, close } = await open(
    label('Before'),
    { id: 'unsolved', type: 'form' },
    { id: 'undrawn', type: 'form', attributes: undrawn },
    { id: 'strange', type: 'hologram' },
    label('After'),
  );
  for (const text of ['Before', 'After']) await page.getByText(text).waitFor();
  await close();
});
