/** Chance that falls the same way every time: one seed, one sample. */
export class Random {
  #state: number;
  constructor(seed: number) {
    this.#state = seed;
  }

  /** From 0 up to 1. */
  next(): number {
    this.#state = (this.#state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  whole = (from: number, to: number) => from + Math.floor(this.next() * (to - from + 1));
  chance = (share: number) => this.next() < share;
  one = <T>(list: readonly T[]): T => list[Math.floor(this.next() * list.length)]!;

  /** Different ones, in the order of the list. */
  some<T>(list: readonly T[], count: number): T[] {
    let [missing, left] = [count, list.length];
    return list.filter(() => {
      const taken = this.next() * left-- < missing;
      if (taken) missing--;
      return taken;
    });
  }
}
