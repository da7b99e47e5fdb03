import { equal } from './equal.ts';
import type { State } from './state.ts';

/** The only way from an evaluation to the store: so it is known what the evaluation has read. */
export type Read = <T>(select: (state: State) => T) => T;

/**
 * Keeps the value of an evaluation until something that it read has changed: a few comparisons instead of the evaluation.
 * What `select` gives must keep its identity while it is equal. Records, tables and inputs do.
 */
export function remember<T>(getState: () => State, evaluate: (read: Read) => T): () => T {
  let reads: { select: (state: State) => unknown; found: unknown }[] = [];
  let seen: State | undefined;
  let value: T;
  return () => {
    const state = getState();
    if (state === seen) return value;
    if (!seen || reads.some(({ select, found }) => select(state) !== found)) {
      reads = [];
      const next = evaluate(select => {
        const found = select(state);
        reads.push({ select, found });
        return found;
      });
      if (!seen || !equal(value, next)) value = next;
    }
    seen = state;
    return value;
  };
}
