// How quick the app and the server are. Words after "npm run bench" choose: server, runtime, scrolling.
import { describe, type Measurement } from './measurement.ts';
import { benchRuntime } from './runtime.ts';
import { benchScrolling } from './scrolling.ts';
import { benchPageQuery } from './server.ts';

const benches: { readonly [name: string]: () => Promise<readonly Measurement[]> } = {
  server: async () => [await benchPageQuery(1000), await benchPageQuery(100_000)],
  runtime: benchRuntime,
  scrolling: benchScrolling,
};
const chosen = process.argv.slice(2);
for (const name of chosen.length ? chosen : Object.keys(benches)) for (const measurement of await benches[name]!()) console.log(describe(measurement));
