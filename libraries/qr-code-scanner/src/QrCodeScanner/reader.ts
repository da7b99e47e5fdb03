/** A code that wasn't seen for so long has left the view. */
const GONE = 2000;

/** Reads one code at a time, and one that stays before the camera only once. */
export function createReader() {
  let last: string | undefined;
  let seen = 0;
  let reading = false;
  return async (code: string, action: () => unknown) => {
    const stays = code === last && Date.now() - seen < GONE;
    if (code === last) seen = Date.now();
    if (stays || reading) return;
    [last, seen, reading] = [code, Date.now(), true];
    await action();
    reading = false;
  };
}
