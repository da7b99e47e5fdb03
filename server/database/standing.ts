import { Refusal } from '../refusal.ts';
import type { Row } from './database.ts';

/** In characters. The largest reply to a screen has two million, in a studio of 1,500 students. */
const LONGEST = 10_000_000;
/** What a field adds to a reply besides its text. */
const NAME = 35;

export interface Link {
  readonly owner?: unknown;
  readonly other?: unknown;
}

/**
 * How often each record stands in a reply. One that many others bring along stands there as often, so a path back and forth between two
 * tables makes more of them than there are. That would hold up everybody, or end the server, and is refused before it is written.
 */
export class Standing {
  readonly #room: { left: number };
  readonly #times: ReadonlyMap<unknown, number> | undefined;

  /** Without `times` each record stands there once. */
  constructor(room = { left: LONGEST }, times?: ReadonlyMap<unknown, number>) {
    this.#room = room;
    this.#times = times;
  }

  #timesOf = (id: unknown) => this.#times?.get(id) ?? 1;

  /** Of the records that these ones bring along. */
  of(links: readonly Link[]): Standing {
    const times = new Map<unknown, number>();
    for (const { owner, other } of links) times.set(other, (times.get(other) ?? 0) + this.#timesOf(owner));
    return new Standing(this.#room, times);
  }

  add(row: Row) {
    let length = 0;
    for (const value of Object.values(row)) length += NAME + (typeof value === 'string' ? value.length : 0);
    this.#room.left -= length * this.#timesOf(row.id);
    if (this.#room.left < 0) throw new Refusal(413, 'This is too much at once.');
  }
}
