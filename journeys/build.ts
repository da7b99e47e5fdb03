import { rmSync } from 'node:fs';
import { failures } from '../tools/browser.ts';
import { buildHarness } from '../tools/harness.ts';

/** One build for all journeys, before the first of them. */
export default async function build() {
  rmSync(failures, { recursive: true, force: true });
  process.env.WEB_HARNESS = await buildHarness();
}
