// A picture of every screen, in .work/pictures/: in a studio in the middle of its season, and in one that has just begun.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { mapScreens } from '../app/map.ts';
import { app } from '../app/registry/app.ts';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import { closeBrowser, openPage } from '../journeys/browser.ts';
import { linkTo } from '../journeys/link.ts';
import { Person } from '../journeys/person.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { spoken } from '../libraries/kit/spoken.ts';
import { keyOfTable } from '../server/studio/keys.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import { buildWeb, root } from './web.ts';

const signedOut: readonly ScreenKey[] = ['welcome', 'login', 'clientSignup', 'goodbye'];
/** One of each kind, which a wide window shows too. */
const kinds: readonly ScreenKey[] = [
  ...(['welcome', 'login', 'userNotApproved', 'hqHome', 'adminHome', 'staffMenu'] as const),
  ...(['adminAllClasses', 'classOverview', 'classCreate', 'manageClassStudents', 'classDelete'] as const),
];
const { components } = app;
const { ways } = mapScreens(app);
const definitionOf = (key: ScreenKey) => components[screens[key][0]]!;
const isBuilt = (key: ScreenKey) => Object.hasOwn(components, screens[key][0]) && definitionOf(key).layout.body.length > 0;

/** What is see-through lies on the screen that opens it. */
function openerOf(key: ScreenKey): string | undefined {
  const [id] = screens[key];
  return / 0\)$/.test(definitionOf(key).backgroundColor!) ? Object.keys(ways).find(from => ways[from]!.includes(id)) : undefined;
}

/** The tables of which a screen shows the one record that its route names. */
function subjectsOf(key: ScreenKey): ReadonlySet<string> {
  const find = (part: any): readonly string[] =>
    part?.selector?.type === 'ROUTE_PARAM_SELECTOR' ? [part.tableId] : part && typeof part === 'object' ? Object.values(part).flatMap(find) : [];
  return new Set(find([definitionOf(key), components[openerOf(key) ?? '']]));
}

/** The words on whatever leads to a screen. */
function wordsTo(target: string, objects: readonly ObjectDefinition[]): string | undefined {
  const wordsOn = ({ attributes = {}, children = [] }: ObjectDefinition): string | undefined =>
    typeof attributes.text === 'string' ? attributes.text : (spoken(attributes.iconName) ?? children.map(wordsOn).find(Boolean));
  const leads = ({ actions = {} }: ObjectDefinition) =>
    Object.values(actions).some(({ actions }) => actions?.some(({ options }) => options?.target === target));
  return objects.map(object => (leads(object) ? wordsOn(object) : wordsTo(target, object.children ?? []))).find(Boolean);
}

/** Once there are words, and two looks see the same. */
async function still(page: Page) {
  await page.getByText(/./).first().waitFor();
  await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => {});
  let seen = await page.screenshot();
  for (let looks = 0; looks < 10; looks++) {
    await page.waitForTimeout(400);
    const now = await page.screenshot();
    if (now.equals(seen)) return;
    seen = now;
  }
}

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

  async function open(page: Page, key: ScreenKey) {
    const [id] = screens[key];
    const go = async (id: string) => {
      await page.goto(linkTo(server.url, id, records));
      await still(page);
    };
    const opener = openerOf(key);
    const words = opener && wordsTo(id, components[opener]!.layout.body);
    if (!words) return go(id);
    await go(opener);
    const control = new Person(page).control(words).first();
    await control.click({ timeout: 5000 }).catch(() => go(id));
    await still(page);
  }

  async function take(key: ScreenKey, width: number) {
    const storageState = { cookies: [], origins: signedOut.includes(key) ? [] : [session] };
    const page = await openPage('about:blank', { viewport: { width, height: 812 }, storageState });
    // Its stream of pushes would never let the network rest.
    await page.route('**/devices/*/notifications', route => route.fulfill({ status: 204 }));
    // It goes on as soon as it knows the user.
    if (key === 'homeRouting') await page.route('**/tables/**', () => {});
    await open(page, key);
    const hidden = await page.evaluate(() => {
      const scrolls = (box: Element) => /auto|scroll/.test(getComputedStyle(box).overflowY);
      return Math.max(0, ...[...document.querySelectorAll('div:not([inert] *)')].filter(scrolls).map(box => box.scrollHeight - box.clientHeight));
    });
    if (hidden) {
      await page.setViewportSize({ width, height: 812 + Math.min(hidden, 1200) });
      await still(page);
    }
    await page.screenshot({ path: join(folder, name, `${key}${width > 375 ? '-wide' : ''}.png`) });
    await page.context().close();
  }

  const keys = (Object.keys(screens) as ScreenKey[]).filter(isBuilt);
  // A new studio gets its first records once it has been taken without any.
  for (const group of [keys.filter(key => !subjectsOf(key).size), keys.filter(key => subjectsOf(key).size)]) {
    for (const tableId of new Set(group.flatMap(key => [...subjectsOf(key)]))) records[tableId] = await choose(tableId);
    const pictures = group.flatMap(key => [375, ...(kinds.includes(key) ? [1280] : [])].map(width => () => take(key, width)));
    const work = async () => {
      for (let next = pictures.shift(); next; next = pictures.shift()) await next();
    };
    await Promise.all([work(), work(), work(), work()]);
  }
  await server.close();
}

const folder = join(root, '.work/pictures');
rmSync(folder, { recursive: true, force: true });
const web = await buildWeb();
await photograph('full', web);
await photograph('empty', web, 0);
await closeBrowser();
console.log(`The pictures lie in ${folder}.`);
