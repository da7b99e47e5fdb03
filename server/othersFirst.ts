import { performance } from 'node:perf_hooks';

/** However many others ask, whoever waits goes on in the end. */
const MOST_TURNS = 100;

/** Lasts until a turn of the event loop has brought nothing new. */
export async function othersFirst() {
  const events = () => performance.nodeTiming.uvMetricsInfo.events;
  for (let turn = 0, before = -1; turn < MOST_TURNS && before !== events(); turn++) {
    before = events();
    await new Promise(resolve => setImmediate(resolve));
  }
}
