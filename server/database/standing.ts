import { Refusal } from '../refusal.ts';

const MOST_RECORDS = 100_000;

export interface Link {
  readonly owner?: unknown;
  readonly other?: unknown;
}

/**
 * How often each record stands in a reply. One that many others bring along stands there as often, so a path back and forth between two
 * tables makes more of them than there are. That would hold up everybody, and is refused before it is read.
 */
export class Standing {
  readonly #times: ReadonlyMap<unknown, number>;
  readonly #reply: { brought: number };

  constructor(times: ReadonlyMap<unknown, number>, reply = { brought: 0 }) {
    this.#times = times;
    this.#reply = reply;
  }

  /** Of the records that these ones bring along. */
  of(links: readonly Link[]): Standing {
    const times = new Map<unknown, number>();
    for (const { owner, other } of links) {
      const more = this.#times.get(owner)!;
      times.set(other, (times.get(other) ?? 0) + more);
      this.#reply.brought += more;
    }
    if (this.#reply.brought > MOST_RECORDS) throw new Refusal(413, 'This is too much at once.');
    return new Standing(times, this.#reply);
  }
}
