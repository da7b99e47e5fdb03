import { expect, test } from 'vitest';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();
const GONE = 'This no longer exists.';

test('a record that is gone is told of, with a way out, but not to whoever has just deleted it', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.see('Hello, ');
  const [{ id }] = await (await studio.as('admin@north.example')).all('Classes');

  await studio.open(admin, 'classDelete', { Classes: id });
  await admin.see(/^Are you sure you want to delete\s\w/);
  await admin.page.evaluate(gone => {
    const look = () => document.body.textContent.includes(gone) && document.body.setAttribute('data-flashed', '');
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true, characterData: true });
  }, GONE);
  await admin.tap('Delete');
  await admin.see('All Classes');
  await admin.page.waitForTimeout(500);
  expect(await admin.page.locator('body').getAttribute('data-flashed')).toBeNull();

  await studio.open(admin, 'staffClassDetails', { Classes: id });
  await admin.see(GONE);
  expect(await admin.text('No students so far').count()).toBe(0);
  await admin.tap('Back');
  await admin.see('Hello, ');
});

test('whoever follows a link before they have signed in is told to do that', async () => {
  const [{ id }] = await (await studio.as('admin@north.example')).all('Classes');
  const guest = await studio.visit();
  expectError(/403/);
  await studio.open(guest, 'staffClassDetails', { Classes: id });
  await guest.see('Please sign in first.');
  await guest.tap('Back');
  await guest.see('Make an Entrance');
});
