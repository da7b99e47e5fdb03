import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { findChromium } from './chromium.ts';
import { root } from './web.ts';

/** Pictures of what failed in the last run. */
export const failures = join(root, '.work/failed');

/** Where the people of the journeys live, whatever the machine's own zone is. */
export const timeZone = 'America/Chicago';

let browser: Promise<Browser> | undefined;
const complaints: string[] = [];
/** That a record has gone is an answer like any other: whoever deletes it may have asked for it just before. */
const saysGone = /status of 404 .*\/tables\/\w+\/\d+\?/;
const expected: RegExp[] = [];

/** A fresh browser profile, the size of a phone unless the options say otherwise. `files` are answered in place of the server. */
export async function openPage(url: string, options: BrowserContextOptions = {}, files: { readonly [path: string]: unknown } = {}): Promise<Page> {
  browser ??= chromium.launch({ executablePath: findChromium(), args: ['--autoplay-policy=no-user-gesture-required'] });
  const context = await (await browser).newContext({ viewport: { width: 375, height: 812 }, locale: 'en-US', timezoneId: timeZone, ...options });
  context.setDefaultTimeout(30_000);
  context.on('weberror', error => complaints.push(String(error.error())));
  context.on('console', message => {
    const text = `${message.text()} (${message.location().url})`;
    if (message.type() === 'error' && !saysGone.test(text)) complaints.push(text);
  });
  for (const [path, json] of Object.entries(files)) await context.route(url + path, route => route.fulfill({ json }));
  const page = await context.newPage();
  await page.goto(url);
  return page;
}

export const getProfiles = async () => (await browser)?.contexts() ?? [];

/** What a journey brings about on purpose is no fault of the app. */
export const expectError = (...messages: readonly RegExp[]) => void expected.push(...messages);

/** The errors that pages reported since this was last asked. */
export function takeErrors(): readonly string[] {
  const allowed = expected.splice(0);
  return complaints.splice(0).filter(text => !allowed.some(message => message.test(text)));
}

export async function takePictures(name: string) {
  const pages = (await getProfiles()).flatMap(profile => profile.pages());
  for (const [n, page] of pages.entries()) await page.screenshot({ path: join(failures, `${name.replace(/\W+/g, ' ').trim()}${n ? ` ${n + 1}` : ''}.png`) });
}

export const closeBrowser = async () => {
  await (await browser)?.close();
  browser = undefined;
};
