import { expect, test } from 'vitest';
import type { ActionDefinition } from '../lib/definition/action.ts';
import { all, app, bind, component, field, go, inRow, label, list, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const create = (text: string, comparison = 'yes') =>
  ({
    id: `create ${text}`,
    actionType: 'createObject',
    options: {
      datasourceId: 'db',
      tableId: 'notes',
      fields: [{ fieldId: 'text', source: text }],
      conditional: { type: 'binding', source: 'yes', comparator: '==', comparison },
    },
  }) as const;
const toggle = (name: string, comparison: string) =>
  component(name, '@vavododor/material-components.IconToggle', { label: name }, { activeActions: [create(name, comparison)] });
const definition = app(
  { notes: { fields: { text: { type: 'text' } } } },
  screen(
    'home',
    { ...label('Add'), actions: { tap: { eventType: 'tap', actions: [create('New')] } } },
    toggle('Present', 'yes'),
    toggle('Absent', 'no'),
    list('notes', all('notes'), [label('Note: ', bind(field(inRow('notes', 'notes'), 'text')))]),
  ),
);

test('a button is busy until its screen shows what it has made', async () => {
  const { page, close } = await startApp({ definition });
  const someone = new Person(page);
  await someone.see('Add');
  await page.waitForLoadState('networkidle');
  let answer = () => {};
  const held = new Promise<void>(resolve => (answer = resolve));
  await page.route('**/tables/notes?**', async route => {
    if (route.request().method() === 'GET') await held;
    await route.continue();
  });
  await someone.control('Add').click();
  await page.waitForTimeout(500);
  expect(await someone.control('Add').getAttribute('aria-busy')).toBe('true');
  // Whoever presses it just as the wait ends has pressed it.
  await someone.control('Add').hover();
  await page.mouse.down();
  answer();
  await someone.see('Note: New');
  await expect.poll(() => someone.control('Add').getAttribute('aria-busy')).toBe('false');
  await page.mouse.up();
  await expect.poll(() => someone.text('Note: New').count()).toBe(2);
  await close();
});

test('a tick stays when its action has run, and goes when that was skipped', async () => {
  const { page, close } = await startApp({ definition });
  const someone = new Person(page);
  const ticks = () => Promise.all(['Present', 'Absent'].map(name => someone.control(name).isChecked()));
  for (const name of ['Absent', 'Present']) await someone.tap(name);
  await someone.see('Note: Present');
  await expect.poll(ticks).toEqual([true, false]);
  await close();
});

test('whoever has gone elsewhere types on when the tap before that has ended', async () => {
  const onTap = (...actions: ActionDefinition[]) => ({ actions: { tap: { eventType: 'tap', actions } } });
  const notes = { id: 'notes', type: 'input', attributes: { placeholder: 'Notes' } };
  const screens = [
    screen('home', { ...label('Add'), ...onTap(create('New'), go('added')) }, { ...label('Write'), ...onTap(go('write')) }),
    screen('write', notes),
    screen('added'),
  ];
  const { page, close } = await startApp({ definition: app({ notes: { fields: { text: { type: 'text' } } } }, ...screens) });
  const someone = new Person(page);
  await page.route('**/tables/notes**', async route => {
    await new Promise(resolve => setTimeout(resolve, 1500));
    await route.continue();
  });
  await someone.control('Add').click();
  const made = page.waitForResponse('**/tables/notes**');
  await someone.control('Write').click();
  const field = someone.field('Notes');
  await field.click();
  await made;
  await page.keyboard.type('Bring shoes', { delay: 50 });
  expect(await field.inputValue()).toBe('Bring shoes');
  await close();
});
