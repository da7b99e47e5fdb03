import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startGallery } from '../gallery/start.ts';
import { closeBrowser, openPage } from '../tools/browser.ts';

let gallery: Awaited<ReturnType<typeof startGallery>>;
beforeAll(async () => {
  gallery = await startGallery();
});
afterAll(async () => {
  await closeBrowser();
  await gallery.close();
});

const show = (screen: string): Promise<Page> => openPage(`${gallery.url}/?${new URLSearchParams({ screen, prevScreen: 'badge' })}`);

test.each([
  ['Built-in', 'Backstage pass', 40],
  ['Libraries', 'TabNavigator', 150],
])('%s: whatever can be pressed has a name, room for a finger, and a place for the keyboard', async (part, last, count) => {
  const page = await show(part);
  await page.getByText(last).last().waitFor();
  const found = 'button, select, input, textarea, [role=checkbox], [role=switch], [role=tab], [role=slider]';
  const controls = page.locator(`:is(${found}):not(:disabled):not([inert] *)`);
  const faults = () =>
    controls.evaluateAll(all =>
      all
        .map(control => {
          const { width, height } = control.getBoundingClientRect();
          const words = [...control.querySelectorAll('[dir=auto]:not([aria-hidden])')].map(text => text.textContent).join(' ');
          const name = control.getAttribute('aria-label') ?? words;
          return { name, reachable: (control as HTMLElement).tabIndex === 0, room: Math.round(Math.min(width, height)) };
        })
        // Around some a frame of a point counts too.
        .filter(({ name, reachable, room }) => !name || !reachable || room < 43),
    );
  expect(await controls.count()).toBeGreaterThan(count);
  // Icons take their room once their font is there.
  await expect.poll(faults).toEqual([]);
  // Of a picture without any text a screen reader says the file's name.
  expect(await page.locator('img:not([alt])').count()).toBe(0);
});

test.each([
  ['Libraries: IconToggle', 'Favourite'],
  ['Built-in: Checkbox', 'Present'],
])('%s: the keyboard ticks and unticks', async (component, name) => {
  const page = await show(component);
  const box = (checked: boolean) => page.getByRole('checkbox', { name, checked });
  await box(false).focus();
  // However long the key is held.
  for (let times = 0; times < 2; times++) await page.keyboard.down('Space');
  await page.keyboard.up('Space');
  await box(true).press('Enter');
  await box(false).press('Space');
  await box(true).waitFor();
});

test('a list of a thousand rows holds those near the view, and a search finds the others', async () => {
  const page = await show('Libraries: SimpleList');
  const rows = page.getByRole('listitem');
  await rows.first().waitFor();
  expect(await rows.count()).toBeLessThan(60);
  const search = page.getByRole('searchbox', { name: 'Search', exact: true });
  await search.fill('kit hart 18');
  await page.getByText('Kit Hart 18').waitFor();
  await search.fill('nobody');
  await page.getByText('No Results').waitFor();
});

test("a title in the app's own words gets smaller letters, a name is cut", async () => {
  const page = await show('Libraries: AppBar');
  const look = (title: RegExp) =>
    page.getByRole('heading', { name: title }).evaluate(line => [line.scrollWidth > line.clientWidth, getComputedStyle(line).fontSize]);
  await page.getByRole('heading', { name: /Pre-Show/ }).waitFor();
  const [cut, letters] = await look(/Pre-Show/);
  expect([cut, Number.parseFloat(String(letters)) >= 12]).toEqual([false, true]);
  expect(await look(/Winter Company/)).toEqual([true, '20px']);
  await page.setViewportSize({ width: 800, height: 812 });
  await expect.poll(() => look(/Pre-Show/)).toEqual([false, '20px']);
});

test('"Select all" asks first, and takes what the search shows', async () => {
  const page = await show('Libraries: MultiselectDropdown');
  await page.getByRole('button', { name: 'Select Classes..' }).click();
  const ticked = () => page.getByRole('checkbox', { checked: true }).allTextContents();
  const question = page.getByRole('alertdialog', { name: 'Select all 5?' });
  await page.getByRole('checkbox', { name: 'Select all' }).focus();
  // A key that is held down doesn't answer, and one that is pressed twice means "Cancel".
  for (let times = 0; times < 2; times++) await page.keyboard.down('Space');
  await page.keyboard.up('Space');
  expect(await question.isVisible()).toBe(true);
  await page.keyboard.press('Space');
  await question.waitFor({ state: 'hidden' });
  expect(await ticked()).toEqual([]);
  await page.getByRole('searchbox').fill('ballet');
  await page.getByRole('checkbox', { name: 'Select all' }).click();
  await page.getByRole('searchbox').fill('');
  expect(await ticked()).toEqual(['Ballet III']);
  // Its action fails.
  await expect.poll(ticked).toEqual([]);

  // A search ends with the dropdown that it was made in.
  await page.getByRole('searchbox').fill('ballet');
  await page.getByRole('button', { name: 'Select Classes..' }).click();
  await page.getByRole('button', { name: 'Select Classes..' }).click();
  await page.getByRole('checkbox', { name: 'Adult Tap' }).waitFor();
});
