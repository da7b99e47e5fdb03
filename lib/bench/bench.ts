import { globSync, readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { closeBrowser, openPage } from '../../journeys/browser.ts';
import { buildWeb } from '../../scripts/web.ts';
import { startServer } from '../../server/start.ts';

const REPEATS = 10;

/** Something that was measured, with the value that it should stay below. */
export interface Measurement {
  readonly what: string;
  readonly unit: string;
  readonly values: readonly number[];
  readonly aim?: string;
}

/** How quick the runtime is, in a browser. */
export async function benchRuntime(): Promise<readonly Measurement[]> {
  const definition = { id: 'bench', name: 'Bench', datasources: { db: { tables: {} } } };
  const server = await startServer({ definition, web: await buildWeb('lib/bench/entry.tsx') });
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
    { what: 'A screen from its definition, against the same one written by hand', unit: 'times', values: ratios, aim: 'at most 1.3' },
    { what: 'Objects drawn again for one changed field', unit: 'objects', values: [redrawn], aim: '1: those that read it' },
    { what: 'One change in the store with 1,000 bound objects', unit: 'ms', values: oneField },
    { what: 'A keystroke in a search over 1,000 rows', unit: 'ms', values: keystroke, aim: 'at most 16' },
    { what: 'Start with 400 screens, against one with 10', unit: 'times', values: starts.map(({ few, many }) => many / few), aim: 'equal' },
    { what: 'Start with 400 screens', unit: 'ms', values: starts.map(({ many }) => many) },
    { what: 'The web app, zipped', unit: 'KB', values: [scripts.reduce((sum, script) => sum + gzipSync(script).length, 0) / 1024] },
  ];
}

/** One line: the value in the middle, and how far the others lie apart. */
export function describe({ what, unit, values, aim }: Measurement): string {
  const sorted = values.toSorted((a, b) => a - b);
  const [low, middle, high] = [sorted[0]!, sorted[Math.floor(sorted.length / 2)]!, sorted.at(-1)!].map(value => value.toPrecision(3));
  const spread = sorted.length > 1 ? ` (${low} to ${high})` : '';
  return `${what}: ${middle} ${unit}${spread}${aim ? `, aim: ${aim}` : ''}`;
}

if (import.meta.main) for (const measurement of await benchRuntime()) console.log(describe(measurement));
