import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { BindingSource, DataType } from '../lib/definition/binding.ts';
import { ask } from '../server/testClient.ts';
import { expectError } from '../tools/browser.ts';
import { all, app, bind, field, go, inRow, label, list, onRoute, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';

const tables = { students: { fields: { name: { type: 'text' }, born: { type: 'dateOnly' }, present: { type: 'boolean' }, plan: { type: 'file' } } } };
const column = (fieldId: string, type: DataType, format: object | null = null) => ({
  type,
  label: fieldId,
  fieldId,
  binding: bind(field(inRow('students', 'table'), fieldId, type), { format: format as never }),
});
const filter = [[{ id: 'found', fieldId: 'name', comparator: 'contains', comparison: { type: 'input', dataType: 'text', objectId: 'search' } }]] as const;
const table = {
  id: 'table',
  type: 'table',
  dataBinding: bind(all('students', { sort: { fieldId: 'name', type: 'text' }, options: { filter } }), { id: 'table', bindingType: 'list' }),
  attributes: {
    emptyStateTitleText: 'Nobody',
    fields: [column('name', 'text'), column('born', 'dateOnly', { type: 'dateOnlyAbsolute' }), column('present', 'boolean'), column('plan', 'file')],
  },
  actions: { tap: { eventType: 'tap', actions: [go('student')] } },
};
const definition = app(
  tables,
  screen('home', { id: 'search', type: 'input', attributes: { placeholder: 'Search' } }, table),
  screen('student', label('It is ', bind(field(onRoute('students'), 'name')))),
);
const students = Array.from({ length: 25 }, (_, i) => ({ name: `Student ${String(i + 1).padStart(2, '0')}`, present: i % 2 === 0 }));
const rows = (page: Page) => page.getByText(/^Student/).allInnerTexts();
const see = (page: Page, names: readonly string[]) => expect.poll(() => rows(page)).toEqual(names);
const names = (from: number, to: number) => students.slice(from - 1, to).map(({ name }) => name);

test('a table turns its pages, keeps its place, and starts over when its filter changes', async () => {
  const { page, close } = await startApp({ definition, records: { students } });
  await see(page, names(1, 10));
  const [previous, next] = ['Previous page', 'Next page'].map(name => page.getByRole('button', { name }));
  expect(await previous!.isDisabled()).toBe(true);
  await next!.click();
  await next!.click();
  await see(page, names(21, 25));
  expect(await next!.isDisabled()).toBe(true);
  await previous!.click();
  await page.getByText('Student 12').click();
  await page.getByText('It is Student 12').waitFor();
  await page.goBack();
  await see(page, names(11, 20));
  await page.getByPlaceholder('Search').fill('5');
  await see(page, ['Student 05', 'Student 15', 'Student 25']);
  await page.getByPlaceholder('Search').fill('x');
  await page.getByText('Nobody').waitFor();
  await close();
});

test('a page that could not be had leaves the rows in place and comes with another try', async () => {
  expectError(/Failed to load resource/);
  const { page, close } = await startApp({ definition, records: { students } });
  await see(page, names(1, 10));
  const isThirdPage = (url: URL) => url.searchParams.get('offset') === '20';
  await page.route(isThirdPage, route => route.abort());
  await page.getByRole('button', { name: 'Next page' }).click();
  await page.getByText('The list could not be loaded.').waitFor();
  expect(await rows(page)).toEqual(names(11, 20));
  await page.unroute(isThirdPage);
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Next page' }).click();
  await see(page, names(21, 25));
  await close();
});

test('a page whose last row has gone gives way to the one before', async () => {
  const { page, server, close } = await startApp({ definition, records: { students: students.slice(0, 11) } });
  await see(page, names(1, 10));
  await page.getByRole('button', { name: 'Next page' }).click();
  await page.getByText('Student 11').click();
  await page.getByText('It is Student 11').waitFor();
  await ask(`${server.url}/databases/db/tables/students/11`, undefined, { method: 'DELETE' });
  await page.goBack();
  await see(page, names(1, 10));
  expect(await page.getByRole('button', { name: 'Previous page' }).isDisabled()).toBe(true);
  await close();
});

const links = (tableId: string) => ({ attends: { type: { type: 'manyToMany', tableId } } });
const sort = { fieldId: 'name', type: 'text' } as const;
const paged = { bindingType: 'list', options: { paginate: true } } as const;
const tableOf = (more: Partial<BindingSource>) => ({ ...table, dataBinding: bind(all('students', { sort, ...more }), { id: 'table', ...paged }) });
const ofRow = tableOf({ type: 'manyToManyRelation', fieldId: 'attends', source: inRow('classes', 'classes') });
test.each([
  ['no more than its limit', tableOf({ options: { limit: 22 } })],
  ['what hangs on the record of the row around it', list('classes', all('classes'), [ofRow])],
])('a table shows %s', async (_, shown) => {
  const fields = { students: { fields: { ...tables.students.fields, ...links('classes') } }, classes: { fields: links('students') } };
  const classes = [{ attends: students.slice(0, 22).map((_, i) => i + 1) }];
  const below = { id: 'below', type: 'section', layout: { height: 2000 } };
  const { page, close } = await startApp({ definition: app(fields, screen('home', shown, below)), records: { students, classes } });
  const next = page.getByRole('button', { name: 'Next page' });
  await see(page, names(1, 10));
  await next.click();
  await see(page, names(11, 20));
  await next.click();
  await see(page, names(21, 22));
  expect(await next.isDisabled()).toBe(true);
  await close();
});
