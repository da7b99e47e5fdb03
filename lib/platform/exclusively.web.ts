/** Over plain http, browsers have no locks. */
export const exclusively = <T>(work: () => Promise<T>): Promise<T> => (navigator.locks ? (navigator.locks.request('changes', work) as Promise<T>) : work());
