import { AsyncLocalStorage } from 'node:async_hooks';

/** Who sends the present request: a person, or the address from which it comes while nobody is known. */
export const sender = new AsyncLocalStorage<string>();
