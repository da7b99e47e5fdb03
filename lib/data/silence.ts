/** In milliseconds. A request that nobody has answered is made again after this time, and then after twice as long each time. */
export const FIRST_PAUSE = 1000;
const LONG = 5000;

/** Whether the user is told that nobody answers. One reply that got lost is nothing to tell: the next one is there in a moment. */
export const isLongSilence = (pause: number, begin: number) => pause > FIRST_PAUSE || Date.now() - begin > LONG;
