// How quick the app and the server are. Words after "npm run bench" choose: server, replies, runtime, scrolling.
import { describe, type Measurement } from './measurement.ts';
import { benchPictures } from './pictures.ts';
import { benchRuntime } from './runtime.ts';
import { benchRush } from './rush.ts';
import { benchScrolling } from './scrolling.ts';
import { benchPageQuery } from './server.ts';
import '../tools/siblings.ts';

const benches: { readonly [name: string]: () => Promise<readonly Measurement[]> } = {
  server: async () => [await benchPageQuery(1000), await benchPageQuery(100_000), await benchRush(), ...(await benchPictures())],
  // It runs the runtime, which Node only finds once it knows of the siblings.
  replies: async () => (await import('./replies.ts')).benchReplies(),
  runtime: benchRuntime,
  scrolling: benchScrolling,
};
const names = Object.keys(benches);
const chosen = process.argv.slice(2);
const unknown = chosen.filter(name => !names.includes(name));
if (unknown.length) {
  console.error(`There is no bench named ${unknown.join(', ')}, only ${names.join(', ')}.`);
  process.exit(1);
}
for (const name of chosen.length ? chosen : names) for (const measurement of await benches[name]!()) console.log(describe(measurement));
