import { globSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { startServer } from '../server/start.ts';
import { closeBrowser, openPage } from '../tools/browser.ts';
import { buildWeb } from '../tools/web.ts';
import type { Measurement } from './measurement.ts';

const REPEATS = 10;

/** How quick the runtime is, in a browser. */
export async function benchRuntime(): Promise<readonly Measurement[]> {
  const definition = { id: 'bench', name: 'Bench', datasources: { db: { tables: {} } } };
  const server = await startServer({ definition, web: await buildWeb('bench/entry.tsx') });
  const page = await openPage(server.url);
  const { ratios, oneField, redrawn, keystroke } = await page.evaluate(() => (window as any).bench());

  const start = async (screens: number): Promise<number> => {
    await page.goto(`${server.url}?screens=${screens}`);
    await page.waitForFunction(() => 'opened' in window);
    return page.evaluate(() => (window as any).opened);
  };
  const starts: { few: number; many: number }[] = [];
  for (let n = -1; n < REPEATS; n++) {
    const both = { few: await start(10), many: await start(400) };
    if (n >= 0) starts.push(both);
  }
  await closeBrowser();
  await server.close();

  const scripts = globSync(`${await buildWeb()}/_expo/static/js/web/*.js`).map(file => readFileSync(file));
  return [
    { what: 'A screen from its definition, against the same one written by hand', unit: 'times', values: ratios, aim: 'at most 1.2' },
    { what: 'Objects drawn again for one changed field', unit: 'objects', values: [redrawn], aim: '1: those that read it' },
    { what: 'One change in the store with 1,000 bound objects', unit: 'ms', values: oneField },
    { what: 'A keystroke in a search over 1,000 rows', unit: 'ms', values: keystroke, aim: 'at most 16' },
    { what: 'Start with 400 screens, against one with 10', unit: 'times', values: starts.map(({ few, many }) => many / few), aim: 'equal' },
    { what: 'Start with 400 screens', unit: 'ms', values: starts.map(({ many }) => many) },
    { what: 'The web app, zipped', unit: 'KB', values: [scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1024] },
  ];
}
