/** In milliseconds. Old browsers never tell that somebody has chosen nothing. */
const LONGEST = 10_000;
const choices = new Set<Promise<unknown>>();

/**
 * Notes what somebody chooses in a window of the device. That lies over the app: whoever presses something there has chosen, though a slow phone
 * takes a second or two to hand over a large photo.
 */
export function choosing<T>(choice: Promise<T>): Promise<T> {
  const end = () => choices.delete(choice);
  choices.add(choice);
  choice.then(end, end);
  return choice;
}

/** Lasts until the device has handed over what was chosen. */
export async function chosen() {
  if (!choices.size) return;
  await Promise.race([Promise.allSettled(choices), new Promise(resolve => setTimeout(resolve, LONGEST))]);
  choices.clear();
}
