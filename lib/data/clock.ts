/** How far the device's clock is ahead of the server's, in milliseconds. */
let ahead = 0;

/**
 * The server wrote the date of its reply, in whole seconds, at some moment between the question and now. So `ahead` is known within these
 * bounds, and changes only when it lies outside them: a device whose clock is right keeps its own time.
 */
export function compareClocks(asked: number, date: string | null) {
  const answered = Date.parse(date ?? '');
  if (answered) ahead = Math.min(Math.max(ahead, asked - answered - 1000), Date.now() - answered);
}

/** The time as the server has it. So what people write on their phones keeps its order, though one of the clocks may be wrong. */
export const getServerTime = () => new Date(Date.now() - ahead);
