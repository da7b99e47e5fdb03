import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ActionDefinition, ActionTrigger } from '../lib/definition/action.ts';
import { expectError } from '../tools/browser.ts';
import { all, app, bind, component, create, field, go, inRow, label, list, onRoute, screen, update } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const text = { type: 'text' };
const tables = {
  dances: { fields: { name: text, cast: { type: { type: 'manyToMany', tableId: 'students' } } } },
  students: { fields: { name: text, cast: { type: { type: 'manyToMany', tableId: 'dances' } } } },
};
const sort = { fieldId: 'name', type: 'text' } as const;
const nameIn = (tableId: string, listId: string) => bind(field(inRow(tableId, listId), 'name'));
const dances = all('dances', { sort });
const cast = all('students', { type: 'manyToManyRelation', fieldId: 'cast', source: inRow('dances', 'dances'), sort });
const both = label(nameIn('students', 'cast'), ' in ', nameIn('dances', 'dances'));
const names = (count: number) => Array.from({ length: count }, (_, i) => ({ name: `Dance ${String(i + 1).padStart(3, '0')}` }));
const onTap = (trigger: ActionTrigger) => ({ actions: { tap: { eventType: 'tap', ...trigger } } });

test('rows in rows see their own records and those around them, and a tap takes both along', async () => {
  const definition = app(
    tables,
    screen('all', list('dances', dances, [list('cast', cast, [both], onTap({ actions: [go('one')] }))])),
    screen('one', label(bind(field(onRoute('students'), 'name')), ' dances ', bind(field(onRoute('dances'), 'name')))),
  );
  const students = [
    { name: 'Bob', cast: [1] },
    { name: 'Ann', cast: [1, 2] },
  ];
  const { page, close } = await startApp({ definition, records: { dances: [{ name: 'Tap' }, { name: 'Swan' }], students } });
  await page.getByText('Bob in Tap').waitFor();
  expect(await page.getByText(' in ').allInnerTexts()).toEqual(['Ann in Swan', 'Ann in Tap', 'Bob in Tap']);
  await page.getByText('Ann in Tap').click();
  await page.getByText('Ann dances Tap').waitFor();
  await close();
});

test('a long list draws what is near the view, and holds that in its place when rows come above', async () => {
  const row = [label(nameIn('dances', 'dances')), list('cast', cast, [both], onTap({ actions: [create('dances', { name: 'A new dance' })] }))];
  const records = {
    dances: names(500),
    students: [{ name: 'Ann', cast: Array.from({ length: 500 }, (_, i) => i + 1) }],
  };
  const { page, close } = await startApp({ definition: app(tables, screen('all', list('dances', dances, row))), records });
  await page.getByText('Dance 001', { exact: true }).waitFor();
  await page.mouse.move(200, 400);
  for (let i = 0; i < 20; i++) await page.mouse.wheel(0, 1000);
  const seen = await inView(page);
  expect(await page.getByText(/^Dance/).count()).toBeLessThan(80);
  await page.getByText(`Ann in ${seen.text}`).click();
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  const now = await inView(page);
  expect([now.text, Math.abs(now.y - seen.y) <= 1]).toEqual([seen.text, true]);
  await page.mouse.wheel(0, -30_000);
  await page.getByText('A new dance', { exact: true }).waitFor();
  await close();
});

/** The first row below the middle of the view, once the list stands still. */
async function inView(page: Page) {
  const look = () =>
    page
      .getByText(/^Dance/)
      .evaluateAll(rows => rows.map(row => ({ text: row.textContent, y: Math.round(row.getBoundingClientRect().top) })).find(({ y }) => y > 400));
  for (let seen = await look(); ; ) {
    await page.waitForTimeout(300);
    const now = await look();
    if (now && now.text === seen?.text && now.y === seen.y) return now;
    seen = now;
  }
}

test('whoever comes back from two screens further on finds the list where they left it, or its end when that is gone', async () => {
  const row = [label(nameIn('dances', 'dances')), list('cast', cast, [both])];
  const paged = list('dances', dances, row, onTap({ actions: [go('one')] }));
  const remove: ActionDefinition = { id: 'gone', actionType: 'deleteObject', options: { bindingId: onRoute('dances') } };
  const definition = app(
    tables,
    screen('all', { ...paged, dataBinding: { ...paged.dataBinding!, options: { paginate: true } } }),
    screen('one', { ...label('Further'), ...onTap({ actions: [go('two')] }) }),
    screen('two', { ...label('Delete'), ...onTap({ actions: [remove] }) }),
  );
  // The first rows are much higher than the others.
  const students = ['Ann', 'Bob', 'Cem'].map(name => ({ name, cast: Array.from({ length: 20 }, (_, i) => i + 1) }));
  const { page, close } = await startApp({ definition, records: { dances: names(70), students } });
  const scrollTo = async (name: string) => {
    for (const row = page.getByText(name, { exact: true }); !(await row.count()); await page.waitForTimeout(100)) await page.mouse.wheel(0, 500);
    return inView(page);
  };
  const goFurther = async (name: string) => {
    await page.getByText(name, { exact: true }).click();
    await page.getByText('Further').click();
    await page.getByText('Delete').waitFor();
    await expect.poll(() => page.getByText(name).count()).toBe(0);
  };
  const comeBack = async () => {
    await page.goBack();
    await page.getByText('Further').waitFor();
    await page.goBack();
    await page.getByText('Further').waitFor({ state: 'detached' });
    return inView(page);
  };
  await page.getByText('Dance 001', { exact: true }).waitFor();
  await page.mouse.move(200, 400);
  const seen = await scrollTo('Dance 050');
  await goFurther(seen.text!);
  expect(await comeBack()).toEqual(seen);

  await scrollTo('Dance 070');
  await goFurther('Dance 070');
  await page.getByText('Delete').click();
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  await comeBack();
  expect(await page.getByText('Dance 069').evaluate(row => row.getBoundingClientRect().bottom)).toBeLessThanOrEqual(812);
  await close();
});

test('a grid follows what is typed into its filter, and closes its ranks when an action takes one out', async () => {
  const filter = [[{ id: 'found', fieldId: 'name', comparator: 'contains', comparison: { type: 'input', dataType: 'text', objectId: 'search' } }]] as const;
  const remove: ActionDefinition = { id: 'gone', actionType: 'deleteObject', options: { bindingId: inRow('dances', 'grid') } };
  const random = { type: 'formula', id: 'lot', outputDataType: 'number', parsedFormula: ['random', '1', '1000000'] } as const;
  const lot = { id: 'lot', type: 'input', attributes: { placeholder: 'Lot', defaultValue: random } };
  const grid = list('grid', all('dances', { sort, options: { filter } }), [label(nameIn('dances', 'grid')), lot], {
    attributes: { listType: 'grid', columnCount: 2 },
    ...onTap({ actions: [remove] }),
  });
  const search = { id: 'search', type: 'input', attributes: { placeholder: 'Search' } };
  const { page, close } = await startApp({ definition: app(tables, screen('all', search, grid)), records: { dances: names(12) } });
  const lines = async () => {
    const cells = await page.getByText(/^Dance/).evaluateAll(all => all.map(cell => [cell.getBoundingClientRect().top, cell.textContent] as const));
    return [...Map.groupBy(cells, ([top]) => top).values()].map(line => line.map(([, text]) => text.slice(-2)).join(' '));
  };
  await expect.poll(lines).toEqual(['01 02', '03 04', '05 06', '07 08', '09 10', '11 12']);
  const lots = () => page.getByPlaceholder('Lot').evaluateAll(all => all.map(input => (input as HTMLInputElement).value));
  const drawn = await lots();
  await page.getByPlaceholder('Search').fill('1');
  await expect.poll(lines).toEqual(['01 10', '11 12']);
  await page.getByText('Dance 010').click();
  await expect.poll(lines).toEqual(['01 11', '12']);
  // What was drawn by lot for a row stays with it.
  expect(await lots()).toEqual([0, 10, 11].map(i => drawn[i]));
  await close();
});

test('what could not be loaded of a list says so below the rows, and comes after another try', async () => {
  expectError(/Failed to load resource/);
  const paged = list('dances', dances, [label(nameIn('dances', 'dances'))]);
  const screenOfAll = screen('all', { ...paged, dataBinding: { ...paged.dataBinding!, options: { paginate: true } } });
  const { page, close } = await startApp({ definition: app(tables, screenOfAll), records: { dances: names(30) } });
  const isSecondPage = (url: URL) => url.searchParams.get('offset') === '20';
  await page.route(isSecondPage, route => route.abort());
  await page.reload();
  await page.getByText('The list could not be loaded.').waitFor();
  expect(await page.getByText('Dance 020').count()).toBe(1);
  // The app tries again by itself, too: the button would go before it is pressed.
  const pressed = Promise.withResolvers<void>();
  await page.route(isSecondPage, async route => {
    await pressed.promise;
    await route.continue();
  });
  await page.getByRole('button', { name: 'Try again' }).click();
  pressed.resolve();
  await page.getByText('Dance 030').waitFor();
  await close();
});

test('a finger on its way to a row does not meet the one that has just moved there, and one that comes later does', async () => {
  const tick = component(
    'tick',
    '@vavododor/material-components.Icon',
    { iconName: 'check', label: nameIn('dances', 'dances') },
    { onPress: [update(inRow('dances', 'dances'), { name: 'Over' })] },
  );
  const { page, close } = await startApp({ definition: app(tables, screen('all', list('dances', dances, [tick]))), records: { dances: names(6) } });
  const someone = new Person(page);
  await someone.tickAndSlip('Dance 001', 'Dance 002');
  // A tap that means it waits for that moment by itself.
  await someone.tap('Dance 004');
  const left = () => page.getByRole('button').evaluateAll(all => all.map(one => one.ariaLabel).filter(name => name !== 'Over'));
  await expect.poll(left).toEqual([2, 3, 5, 6].map(i => `Dance 00${i}`));

  const { x, y } = (await someone.control('Dance 002').boundingBox())!;
  for (const next of ['Dance 003', 'Dance 005']) {
    await page.mouse.click(x + 9, y + 9);
    await page.waitForFunction(([x, y, next]) => document.elementFromPoint(x + 9, y + 9)?.closest('[role=button]')?.ariaLabel === next, [x, y, next] as const);
  }
  await close();
});
