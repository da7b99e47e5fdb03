import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import { heavy } from '../../heavy.ts';
import type { Paper } from './paper.ts';

let thread: Worker | undefined;

/** Makes the file of a document in a thread of its own: nobody else waits for it. */
export const print = (paper: Paper): Promise<Uint8Array> =>
  heavy.document(async () => {
    // It ends when a document fails. The next one gets another.
    thread ??= new Worker(new URL('./printer.ts', import.meta.url)).once('error', () => (thread = undefined));
    thread.unref();
    thread.postMessage(paper);
    const [file] = await once(thread, 'message');
    return file;
  });
