import { expect, test } from 'vitest';
import type { ActionDefinition } from '../lib/definition/action.ts';
import { all, app, bind, component, create as createIn, field, go, inRow, label, list, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const createNote = (values: Parameters<typeof createIn>[1]) => createIn('notes', values);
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
const button = (name: string, action: ActionDefinition) => ({ ...label(name), actions: { tap: { eventType: 'tap', actions: [action] } } });
const definition = app(
  { notes: { fields: { text: { type: 'text' } } }, students: { fields: { name: { type: 'text' } } } },
  screen(
    'home',
    button('Add', create('New')),
    { id: 'text', type: 'input', attributes: { placeholder: 'Text', height: 45 } },
    button('Send', createNote({ text: { type: 'input', dataType: 'text', objectId: 'text' } })),
    component(
      'students',
      '@vavododor/material-components.SimpleList',
      { items: bind(all('students'), { id: 'all' }), firstLine: { text: bind(field(inRow('students', 'all'), 'name')) }, searchBar: { enabled: true } },
      { onPress: [createNote({ text: field(inRow('students', 'all'), 'name') })] },
    ),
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

test('a touch on its way to a row means none that comes there in the meantime', async () => {
  const others = Array.from({ length: 20 }, (_, i) => ({ name: `Cy ${i}` }));
  const { page, close } = await startApp({ definition, records: { students: [{ name: 'Ann' }, { name: 'Bea' }, ...others] } });
  const someone = new Person(page);
  const ann = (await page.getByText('Ann').elementHandle())!;
  const touched = ann.evaluate(async row => {
    const { x, y } = row.getBoundingClientRect();
    while (row.isConnected) await new Promise(requestAnimationFrame);
    const finger = { bubbles: true, detail: 1, pointerType: 'touch', clientX: x, clientY: y };
    document.elementFromPoint(x, y)!.dispatchEvent(new PointerEvent('click', finger));
  });
  await page.getByRole('searchbox').fill('bea');
  await touched;
  await someone.tap('Bea');
  await someone.see('Note: Bea');
  expect(await someone.text('Note: Bea').count()).toBe(1);

  // The next one who is looked for comes where she was, and is meant.
  await page.getByRole('searchbox').fill('ann');
  await someone.control('Ann').click();
  await someone.see('Note: Ann');

  // So is whoever has been scrolled to the thumb.
  await page.getByRole('searchbox').fill('');
  const row = someone.control('Cy 5');
  await row.click();
  // All of it in the page itself: that is quick enough on any machine.
  await (await row.elementHandle())!.evaluate(async row => {
    const { x, y, width, height } = row.getBoundingClientRect();
    const thumb = [x + width / 2, y + height / 2] as const;
    let view = row.parentElement!;
    while (view.scrollHeight === view.clientHeight || getComputedStyle(view).overflowY === 'visible') view = view.parentElement!;
    view.scrollBy(0, 2 * height);
    await new Promise(scrolled => addEventListener('scroll', scrolled, { capture: true, once: true }));
    await new Promise(resolve => setTimeout(resolve, 150));
    const finger = { bubbles: true, detail: 1, pointerType: 'touch', clientX: thumb[0], clientY: thumb[1] };
    document.elementFromPoint(...thumb)!.dispatchEvent(new PointerEvent('click', finger));
  });
  await someone.see('Note: Cy 5', 'Note: Cy 7');
  await close();
});

test('what is typed behind a text that is on its way goes by itself', async () => {
  const { page, close } = await startApp({ definition });
  const someone = new Person(page);
  let answer = () => {};
  const held = new Promise<void>(resolve => (answer = resolve));
  await page.route('**/tables/notes?**', async route => {
    if (route.request().method() === 'POST') await held;
    await route.continue();
  });
  const field = someone.field('Text');
  await field.fill('One.');
  const asked = page.waitForRequest(request => request.method() === 'POST' && request.url().includes('/tables/notes'));
  await someone.control('Send').click();
  await asked;
  await field.press('End');
  await field.pressSequentially('Two.');
  answer();
  await expect.poll(() => field.inputValue()).toBe('Two.');
  await someone.tap('Send');
  await someone.see('Note: One.', 'Note: Two.');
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
