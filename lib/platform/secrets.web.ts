import { storage } from './storage';

/** A browser has no safer place. */
export const secrets = storage;
