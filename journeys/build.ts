import { rmSync } from 'node:fs';
import { buildWeb } from '../scripts/web.ts';
import { failures } from './browser.ts';

/** One build each for all journeys, before the first of them. */
export default async function build() {
  rmSync(failures, { recursive: true, force: true });
  [process.env.WEB_APP, process.env.WEB_HARNESS] = await Promise.all([buildWeb(), buildWeb('journeys/harness-entry.ts')]);
}
