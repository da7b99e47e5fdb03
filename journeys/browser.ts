import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { findChromium } from '../scripts/chromium.ts';

let browser: Promise<Browser> | undefined;

/** A fresh browser profile, the size of a phone unless the options say otherwise. `files` are answered in place of the server. */
export async function openPage(url: string, options: BrowserContextOptions = {}, files: { readonly [path: string]: unknown } = {}): Promise<Page> {
  browser ??= chromium.launch({ executablePath: findChromium(), args: ['--autoplay-policy=no-user-gesture-required'] });
  const context = await (await browser).newContext({ viewport: { width: 375, height: 812 }, locale: 'en-US', timezoneId: 'America/Chicago', ...options });
  for (const [path, json] of Object.entries(files)) await context.route(url + path, route => route.fulfill({ json }));
  const page = await context.newPage();
  page.setDefaultTimeout(15_000);
  await page.goto(url);
  return page;
}

export const closeBrowser = async () => {
  await (await browser)?.close();
  browser = undefined;
};
