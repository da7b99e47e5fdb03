import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { heavy } from './heavy.ts';

export interface Order {
  readonly file: string;
  readonly width: number;
  readonly height: number;
  /** Fills the size, and loses what stands out. */
  readonly crop: boolean;
}
export interface Picture {
  readonly type: string;
  readonly data: Uint8Array<ArrayBuffer>;
}

/** Enough for the largest photo on a slow machine. */
const LONGEST = 10_000;
/** How long a file that took longer waits for its next try, twice as long each time. The machine may just have been busy. */
const FIRST_REST = 30_000;
const resting = new Map<string, { readonly rest: number; readonly until: number }>();
let painter: ChildProcess | undefined;

function start() {
  const started = fork(new URL('./painter.ts', import.meta.url), { execArgv: [], serialization: 'advanced' });
  const forget = () => {
    if (painter === started) painter = undefined;
  };
  started.on('error', forget).on('exit', forget);
  // The server may end while it waits for work.
  started.unref();
  started.channel?.unref();
  return started;
}

/**
 * Draws a picture in a process of its own. A few lines of SVG can keep it busy for days, and a small file can hold more than fits into
 * memory: then that process ends, and nobody misses more than this one picture.
 */
export const paint = (order: Order): Promise<Picture> =>
  heavy.picture(async () => {
    const former = resting.get(order.file);
    if (former && performance.now() < former.until) throw Error('This picture takes too long.');
    const working = (painter ??= start());
    const late = setTimeout(() => {
      const rest = former ? 2 * former.rest : FIRST_REST;
      resting.set(order.file, { rest, until: performance.now() + rest });
      working.kill('SIGKILL');
    }, LONGEST);
    const over = new AbortController();
    const { signal } = over;
    try {
      working.send(order);
      const [picture] = await Promise.race([once(working, 'message', { signal }), once(working, 'exit', { signal }).then(() => [])]);
      if (!picture) throw Error('This file can not be drawn.');
      resting.delete(order.file);
      return picture;
    } finally {
      clearTimeout(late);
      over.abort();
    }
  });
