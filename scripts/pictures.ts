// A picture of every screen, in .work/pictures/: in a studio in the middle of its season, and in one that has just begun.
// Words after "npm run pictures" choose areas by their folder's name, or screens by their key; "empty" adds the new studio.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext, Page, Route } from 'playwright-core';
import { app } from '../app/registry/app.ts';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import { areas } from '../app/registry/screens.ts';
import { keyOfTable } from '../server/studio/keys.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import { approach } from '../tools/approach.ts';
import { closeBrowser, openPage } from '../tools/browser.ts';
import { linkTo } from '../tools/link.ts';
import { Person } from '../tools/person.ts';
import { buildWeb, root } from '../tools/web.ts';

const signedOut: readonly ScreenKey[] = ['welcome', 'login', 'clientSignup', 'goodbye'];
/** One of each kind, which a wide window shows too. */
const kinds: readonly ScreenKey[] = [
  'welcome',
  'login',
  'userNotApproved',
  'hqHome',
  'adminHome',
  'staffMenu',
  'adminAllClasses',
  'classOverview',
  'classCreate',
  'manageClassStudents',
  'classDelete',
];
const size = { width: 375, height: 812 };
const folder = join(root, '.work/pictures');
const words = process.argv.slice(2);
const isAsked = (key: string) => !words.length || words.includes(key) || words.some(word => areas[word]?.some(screen => screen.key === key));

async function photograph(name: string, web: string, students?: number) {
  const server = await startStudio({ port: 0, data: undefined, web, students });
  const base = `${server.url}/databases/${datasourceId}`;
  const { token } = (await ask(`${base}/sessions`, { email: 'owner@north.example', password: demoPassword() })).data;
  const session = { origin: server.url, localStorage: [{ name: `SESSION_TOKEN-${datasourceId}`, value: token }] };
  const records: { [tableId: string]: number } = {};

  /** The record with the longest name, or a new one. */
  async function choose(tableId: string): Promise<number> {
    const all = async (id: string) => (await ask(`${base}/tables/${id}`, undefined, { token })).data;
    const { fields } = schema[keyOfTable.get(tableId)!];
    const [, { id: name }] = Object.entries(fields).find(([key]) => /^Name|(Name|Title)$/.test(key)) ?? Object.entries(fields)[0]!;
    const [longest] = (await all(tableId)).sort((a: any, b: any) => b[name]?.length - a[name]?.length);
    if (longest) return longest.id;
    const [studio] = await all(schema.Studios.id);
    return (await ask(`${base}/tables/${tableId}`, { [name]: 'New', ...('Studio' in fields && { [fields.Studio.id]: studio.id }) }, { token })).data.id;
  }

  /** One for all pictures that a worker takes at this width: it has compiled the app already. */
  type Profiles = Map<string, BrowserContext>;
  async function openProfile(profiles: Profiles, key: ScreenKey, width: number): Promise<Page> {
    const isOut = signedOut.includes(key);
    const name = `${width} ${isOut}`;
    const known = profiles.get(name);
    if (known) return known.newPage();
    const page = await openPage('about:blank', { viewport: { ...size, width }, storageState: { cookies: [], origins: isOut ? [] : [session] } });
    profiles.set(name, page.context());
    // Its stream of pushes would never let the network rest.
    await page.context().route('**/devices/*/notifications', route => route.fulfill({ status: 204 }));
    return page;
  }

  async function take(profiles: Profiles, key: ScreenKey, width: number) {
    const page = await openProfile(profiles, key, width);
    // It goes on as soon as it knows the user.
    if (key === 'homeRouting') await page.route('**/tables/**', () => {});

    const [id] = screens[key];
    const { from = id, words, beside, says } = approach(id);
    // Other pictures are taken of the same records, so they say it on this page alone.
    const tell = (_: string, part: any) => (Object.keys(Object(part)).some(fieldId => fieldId in says) ? { ...part, ...says } : part);
    const answer = async (route: Route) => {
      const response = await route.fetch();
      await route.fulfill({ response, json: JSON.parse(await response.text(), tell) });
    };
    if (Object.keys(says).length) await page.route('**/tables/**', answer);
    const open = (id: string) => page.goto(linkTo(server.url, id, records));
    await open(from);
    if (words) {
      const control = new Person(page).control(words);
      const both = page.locator('div', { has: control }).filter({ has: beside ? page.getByText(beside, { exact: true }) : control });
      const nearest = both.last().locator(control).first();
      await nearest.click().catch(() => open(id));
    }
    await still(page);
    const hidden = await page.evaluate(hiddenHeight);
    if (hidden) {
      await page.setViewportSize({ width, height: size.height + Math.min(hidden, 1200) });
      await still(page);
    }
    await page.screenshot({ path: join(folder, name, `${key}${width > size.width ? '-wide' : ''}.png`) });
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    await page.close();
  }

  const keys = (Object.keys(screens) as ScreenKey[]).filter(key => isAsked(key) && app.components[screens[key][0]]?.layout.body.length);
  const tablesOf = (key: ScreenKey) => approach(screens[key][0]).tables;
  // A new studio gets its first records once it has been taken without any.
  for (const group of [keys.filter(key => !tablesOf(key).length), keys.filter(key => tablesOf(key).length)]) {
    for (const tableId of new Set(group.flatMap(tablesOf))) records[tableId] = await choose(tableId);
    const pictures = group.flatMap(key => [size.width, ...(kinds.includes(key) ? [1280] : [])].map(width => [key, width] as const));
    const work = async () => {
      const profiles: Profiles = new Map();
      for (let next = pictures.shift(); next; next = pictures.shift()) await take(profiles, ...next).catch(error => console.error(`${next![0]}: ${error}`));
      for (const profile of profiles.values()) await profile.close();
    };
    await Promise.all([work(), work(), work()]);
  }
  await server.close();
}

/** Once there are words, and two looks see the same. */
async function still(page: Page) {
  await page.getByText(/./).first().waitFor();
  await page.waitForLoadState('networkidle', { timeout: 2000 }).catch(() => {});
  let seen = await page.screenshot();
  for (let looks = 0; looks < 10; looks++) {
    await page.waitForTimeout(400);
    const now = await page.screenshot();
    if (now.equals(seen)) return;
    seen = now;
  }
}

/** How much of the screen on top only shows by scrolling. Runs in the browser. */
function hiddenHeight() {
  const boxes = [...document.querySelectorAll('div:not([inert] *)')].filter(box => /auto|scroll/.test(getComputedStyle(box).overflowY));
  return Math.max(0, ...boxes.map(box => box.scrollHeight - box.clientHeight));
}

if (!words.length) rmSync(folder, { recursive: true, force: true });
const web = await buildWeb();
await photograph('full', web);
if (!words.length || words.includes('empty')) await photograph('empty', web, 0);
await closeBrowser();
console.log(`The pictures lie in ${folder}.`);
