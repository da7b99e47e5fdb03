/** Typed text settles this long, in milliseconds, before anything reads it. */
export const DEBOUNCE_TIME = 250;
