import { availableParallelism } from 'node:os';
import { sender } from './sender.ts';

/** Runs so many pieces of work at a time. The others begin when their turn comes: whoever asks for thousands at once lets everybody else go first. */
function atMost(count: number) {
  let running = 0;
  const waiting = new Set<{ readonly from: string | undefined; readonly begin: () => void }>();
  /** For how long it has worked for each sender since it last stood still. */
  const spent = new Map<string | undefined, number>();
  const spentFor = (from: string | undefined) => spent.get(from) ?? 0;
  return async <T>(work: () => Promise<T>): Promise<T> => {
    const from = sender.getStore();
    if (running === count) await new Promise<void>(begin => waiting.add({ from, begin }));
    else running++;
    const since = performance.now();
    try {
      return await work();
    } finally {
      spent.set(from, spentFor(from) + performance.now() - since);
      // Whoever is next takes the place over.
      let [next] = waiting;
      for (const one of waiting) if (spentFor(one.from) < spentFor(next!.from)) next = one;
      if (next) {
        waiting.delete(next);
        next.begin();
      } else if (!--running) spent.clear();
    }
  };
}

// Passwords, compression and files share Node's threads. Node makes them when it first needs one, so their number is set as the
// server loads. Passwords get half as many as there are cores: the other cores answer everybody else.
process.env.UV_THREADPOOL_SIZE ||= String(Math.max(4, Math.floor(availableParallelism() / 2) + 2));
const threads = Number(process.env.UV_THREADPOOL_SIZE);

/** As neither a rush at the door takes all threads nor a gallery all cores, nobody else waits. */
export const heavy = { password: atMost(Math.max(1, threads - 2)), picture: atMost(1), document: atMost(1) };
