/** Runs work that no other tab does at the same time. A phone has only one app. */
export const exclusively = <T>(work: () => Promise<T>): Promise<T> => work();
