import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { readPdf } from '../server/studio/paper/test/readPdf.ts';
import { expectError } from '../tools/browser.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();
const show = 'The Snow Queen';

const pick = async ({ page }: Person, open: Promise<void>, file: string) => {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open]);
  await chooser.setFiles(file);
};
/** What a tap opens in a window of its own. */
async function opened({ page }: Person, tap: Promise<void>) {
  await page.context().route(/\.example\//, route => route.fulfill({ body: 'There' }));
  const [request] = await Promise.all([page.context().waitForEvent('request', one => one.isNavigationRequest()), tap]);
  return request.url();
}
const textsOf = async (file: string) => readPdf(await (await fetch(file)).bytes()).flat();
const toSetup = (admin: Person) => admin.follow(['Admin', 'The season'], ['Events', show], [show, 'Event Set-up']);

test('staff add scripts, a document and an announcement, and a volunteer finds them all with the event', async () => {
  const south = await studio.as('owner@south.example');
  const [{ id: Event }] = await south.all('Events');
  for (const Hidden of [true, false]) await south.create('Documents', { Title: 'Southern plan', Hidden, Event });
  const staff = await studio.visit('staff@north.example');
  await staff.follow(['Events', show], [show, 'On the night'], ['settings', 'Event Set-up'], ['Script', 'Event Scripts'], ['add', 'A script needs a title.']);
  await staff.tap('Link');
  await staff.fill({ Title: 'Calls of the winds', 'External URL': 'texts.example/winds' });
  await staff.follow(['Save script', 'Calls of the winds'], ['add', 'A script needs a title.']);
  await staff.fill({ Title: 'Stage plan' });
  expectError(/status of 507/, /status of 413/);
  for (const [text, answer] of [
    ['The disk is full.', { status: 507, json: { message: 'The disk is full.' } }],
    ['File Too Large', { status: 413, contentType: 'text/html', body: '<html>The page of a proxy</html>' }],
  ] as const) {
    await staff.page.route('**/uploads?*', route => route.fulfill(answer), { times: 1 });
    await pick(staff, staff.tap('Document, Choose File'), 'README.md');
    await staff.see(text);
    await staff.tap('OK');
  }
  const sent = Promise.withResolvers<void>();
  await staff.page.route('**/uploads?*', route => sent.promise.then(() => route.continue()), { times: 1 });
  await pick(staff, staff.tap('Document, Choose File'), 'README.md');
  await staff.text('A script needs a file.').waitFor({ state: 'hidden' });
  sent.resolve();
  await staff.follow(['Save script', /^File:\sREADME\.md$/], ['add', 'A script needs a title.'], ['close', '4 Scripts\u00a0added']);
  await staff.follow(["Edit The narrator's lines", 'Edit Script'], ['Delete script', 'Are you sure?'], ['Are you sure?', '3 Scripts\u00a0added']);
  await staff.follow(['back', 'Event Set-up'], ['Documents', 'Check Docs'], ['add', 'Add Document']);
  await staff.fill({ Title: 'Seating plan' });
  await pick(staff, staff.tap('Document, Choose File'), 'README.md');
  await staff.follow(['Add document', 'Seating plan'], ['back', 'Event Set-up']);
  await staff.follow(['Announcements', 'Pre-show Notes'], ['edit', 'Edit Announcements & Notes']);
  await staff.fill({ 'Announcements (optional)': 'No flash, please' });
  await staff.follow(['Save changes', 'No flash, please']);

  const volunteer = await studio.visit('volunteer@north.example');
  const foreign = volunteer
    .control('add')
    .or(volunteer.control('Edit Stage plan'))
    .or(volunteer.text(/Southern/));
  const onlyReads = async () => expect(await foreign.count()).toBe(0);
  await volunteer.follow(['Events', show], [show, 'No flash, please'], ['Script', 'Stage plan']);
  await onlyReads();
  expect(await opened(volunteer, volunteer.tap('Calls of the winds'))).toBe('https://texts.example/winds');
  const plan = await opened(volunteer, volunteer.tap('Stage plan'));
  expect(await (await fetch(plan)).text()).toContain('Tarnell Backstage');
  await volunteer.follow(['back', 'On the night'], ['Information', 'Seating plan']);
  await onlyReads();
  expect(await opened(volunteer, volunteer.tap('Seating plan'))).toMatch(/\/uploads\//);
  expect(await opened(volunteer, volunteer.tap('Parking at the theater'))).toBe('https://lakeside.example/parking');
});

test('an admin has the five documents made, which open on other devices', async () => {
  const admin = await studio.visit('admin@north.example');
  await toSetup(admin);
  const open = (page: string) => admin.tap(`${page} PDF`);
  for (const [page, title] of [
    ['Master Tech', 'Master Tech PDF Download'],
    ['Event Program', 'Program PDF Download'],
    ['Check-In List', 'Check-In List PDF Download'],
    ['T-Shirts', 'T-Shirt Sizes PDF Download'],
    ['Props', 'Event Props PDF Download'],
  ] as const) {
    await open(page);
    await admin.see(title);
    await admin.follow(['Create', /^PDF File is generated/], ['Ok', 'Event Set-up']);
  }
  await open('T-Shirts');
  await admin.see(/^There is an existing PDF version of T-Shirt Sizes List\.\s+The file has been created on\s\w+ \d+, \d{4}/);
  const shirts = await opened(admin, admin.tap('Download'));
  expect(await textsOf(shirts)).toContain('Dvořák, Mateo');
  await admin.control('T-shirts').first().click();
  await admin.see('T-Shirts by Event');
  expect(await opened(admin, admin.tap('Open the T-shirt list'))).toBe(shirts);

  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.follow(['Events', show], [show, 'On the night'], ['Check-in', 'Everybody']);
  const list = await opened(volunteer, volunteer.tap('Open the check-in list'));
  const texts = await textsOf(list);
  expect(texts).toContain('Green Room');
  const siblings = texts.filter(text => text.startsWith('Castillo, '));
  expect(siblings).toEqual(siblings.toSorted());
  await volunteer.follow(['back', 'On the night'], ['Props', 'Prop notes']);
  expect(await textsOf(await opened(volunteer, volunteer.tap('Open the props list')))).toContain('Stage left');
});

test('double entries go, one by a tap and one by the console, and the check names the stray participant', async () => {
  const office = await studio.as('admin@north.example');
  const entries = async () => (await office.all('DanceRosterParticipants')).length;
  const before = await entries();
  const admin = await studio.visit('admin@north.example');
  await toSetup(admin);
  await admin.follow(['Dance roster', 'City Lights'], ['City Lights', 'Listed twice']);
  await admin.press(admin.control('Listed twice').first());
  await admin.see(/^Oh, snap!/);
  await admin.press(admin.control('Remove').last());
  await admin.follow(['Back', 'Participants'], ['back', 'City Lights'], ['back', 'Event Set-up'], ['Jobs', /^Quick Changes/]);
  expect(await entries()).toBe(before - 1);
  await admin.follow(['Check and remove Duplicate Performers', /^Scenario to check/], ['Ok', `Remove Duplicate Performers from "${show}"`]);
  expect(await entries()).toBe(before - 2);

  await admin.follow(['back', 'Event Set-up'], ['Integrity', /^Check if there/], ['Start', /results:\s\S+ \S.* in "First Frost"\. /], ['Ok', 'Event Set-up']);
  const [job] = (await office.all('Jobs')).slice(-1);
  expect(job[fieldId('Jobs', 'Status')]).toBe('Completed');
});
