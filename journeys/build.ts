import { buildWeb } from '../scripts/web.ts';

/** One build each for all journeys, before the first of them. */
export default async function build() {
  process.env.WEB_APP = await buildWeb();
  process.env.WEB_HARNESS = await buildWeb('journeys/harness-entry.ts');
}
