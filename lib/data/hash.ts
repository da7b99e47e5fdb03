import type { Params } from './state.ts';

const hashes = new WeakMap<Params, string>();

/** Equal params have equal hashes, in whichever order their keys stand. */
export function hashObject(params: Params): string {
  const hash = hashes.get(params) ?? JSON.stringify(Object.entries(params).sort(([a], [b]) => (a < b ? -1 : 1)));
  hashes.set(params, hash);
  return hash;
}
