import { buildWeb } from '../scripts/web.ts';

/** One build each for all journeys, before the first of them. */
export default async function build() {
  [process.env.WEB_APP, process.env.WEB_HARNESS] = await Promise.all([buildWeb(), buildWeb('journeys/harness-entry.ts')]);
}
