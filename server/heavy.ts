import { availableParallelism } from 'node:os';

/** Runs so many pieces of work at a time. The others begin when their turn comes. */
function atMost(count: number) {
  let running = 0;
  const waiting: (() => void)[] = [];
  return async <T>(work: () => Promise<T>): Promise<T> => {
    if (running === count) await new Promise<void>(resolve => waiting.push(resolve));
    else running++;
    try {
      return await work();
    } finally {
      // Whoever is next takes the place over.
      const next = waiting.shift();
      if (next) next();
      else running--;
    }
  };
}

// Passwords, compression and files share Node's threads. Node makes them when it first needs one, so their number is set as the
// server loads. Passwords get half as many as there are cores: the other cores answer everybody else.
process.env.UV_THREADPOOL_SIZE ||= String(Math.max(4, Math.floor(availableParallelism() / 2) + 2));
const threads = Number(process.env.UV_THREADPOOL_SIZE);

/** As neither a rush at the door takes all threads nor a gallery all cores, nobody else waits. */
export const heavy = { password: atMost(Math.max(1, threads - 2)), picture: atMost(1) };
