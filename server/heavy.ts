/** Passwords, pictures, compression and files share four threads. With two of them left, a rush at the door keeps nobody else waiting. */
const MOST = 2;
let running = 0;
const waiting: (() => void)[] = [];

/** Work that keeps a thread busy for long. It begins when its turn comes. */
export async function heavy<T>(work: () => Promise<T>): Promise<T> {
  if (running === MOST) await new Promise<void>(resolve => waiting.push(resolve));
  else running++;
  try {
    return await work();
  } finally {
    // Whoever is next takes the place over.
    const next = waiting.shift();
    if (next) next();
    else running--;
  }
}
