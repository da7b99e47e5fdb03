import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { Paper } from './paper.ts';

let thread: Worker | undefined;
let last: Promise<unknown> = Promise.resolve();

/** Makes the file of a document, one after the other, in a thread of their own: nobody else waits for them. */
export function print(paper: Paper): Promise<Uint8Array> {
  const printed = last.then(async () => {
    // It ends when a document fails. The next one gets another.
    thread ??= new Worker(new URL('./printer.ts', import.meta.url)).once('error', () => (thread = undefined));
    thread.unref();
    thread.postMessage(paper);
    const [file] = await once(thread, 'message');
    return file;
  });
  last = printed.catch(() => {});
  return printed;
}
