/** Browsers have a reload of their own, and polls bring what is new. */
export const usePull = (..._: readonly unknown[]) => undefined;
