import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildWeb } from '../scripts/web.ts';
import { startServer } from '../server/start.ts';
import { openPage } from './browser.ts';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  const definition = { id: 'gallery', name: 'Gallery', datasources: { none: {} } };
  server = await startServer({ definition, port: 0, web: await buildWeb('libraries/gallery/entry.ts') });
});
afterAll(async () => {
  await server.close();
});

const show = (component = ''): Promise<Page> => openPage(`${server.url}/#${component}`);

test('whatever can be pressed has a name, room for a finger, and a place for the keyboard', async () => {
  const page = await show();
  const complaints: string[] = [];
  page.on('console', message => message.type() === 'error' && complaints.push(message.text()));
  page.on('pageerror', error => complaints.push(error.message));
  await page.reload();
  await page.getByText('TabNavigator').waitFor();
  const controls = await page.locator('button, [role=checkbox], [role=switch], [role=tab], [role=slider], input').evaluateAll(found =>
    found.map(control => {
      const { width, height } = control.getBoundingClientRect();
      const words = [...control.querySelectorAll('[dir=auto]:not([aria-hidden])')].map(text => text.textContent).join(' ');
      const name = control.getAttribute('aria-label') ?? words;
      return { name, reachable: (control as HTMLElement).tabIndex === 0, room: Math.round(Math.min(width, height)) };
    }),
  );
  expect(controls.length).toBeGreaterThan(150);
  expect(controls.filter(({ name, reachable, room }) => !name || !reachable || room < 44)).toEqual([]);
  expect(complaints).toEqual([]);
});

test('the keyboard ticks, switches and presses', async () => {
  const page = await show('IconToggle');
  const favourite = (checked: boolean) => page.getByRole('checkbox', { name: 'Favourite', checked });
  await favourite(false).press('Space');
  await favourite(true).press('Enter');
  await favourite(false).press('Space');
  await favourite(true).waitFor();
});

test('a list of a thousand rows holds those near the view, and a search finds the others', async () => {
  const page = await show('SimpleList');
  const rows = page.getByRole('listitem');
  await rows.first().waitFor();
  expect(await rows.count()).toBeLessThan(60);
  const search = page.getByRole('searchbox', { name: 'Search', exact: true });
  await search.fill('kit hart 18');
  await page.getByText('Kit Hart 18').waitFor();
  await search.fill('nobody');
  await page.getByText('No Results').waitFor();
});

test('"Select all" takes what the search shows', async () => {
  const page = await show('MultiselectDropdown');
  await page.getByRole('button', { name: 'Select Classes..' }).click();
  await page.getByRole('searchbox').fill('ballet');
  await page.getByRole('checkbox', { name: 'Select all' }).click();
  await page.getByRole('searchbox').fill('');
  const ticked = () => page.getByRole('checkbox', { checked: true }).allTextContents();
  expect(await ticked()).toEqual(['Ballet III']);
  // Its action fails.
  await expect.poll(ticked).toEqual([]);
});
