import { EventEmitter, once } from 'node:events';
import { setTimeout as sleep } from 'node:timers/promises';
import { Refusal } from './refusal.ts';

/** So many wrong passwords cost no time. */
const FREE = 10;
/** The app waits a little longer than this for an answer. */
const LONGEST = 15_000;
const AN_HOUR = 3_600_000;
const MOST = 10_000;

interface Tries {
  wrong: number;
  running: number;
  /** When the latest one came. */
  at: number;
}

/**
 * Slows down whoever tries one password after the other. Each try waits before its password is checked, and only one try at a time waits:
 * so the waiting takes up nothing that other people need.
 */
export class PasswordTries {
  readonly #known = new Map<string, Tries>();
  readonly #ends = new EventEmitter().setMaxListeners(0);

  /** `from` names who tries which account. The password was wrong if `check` finds nothing. */
  async run<T>(from: string, check: () => Promise<T | undefined>): Promise<T | undefined> {
    const tries = this.#triesFrom(from);
    // Those that run may turn out wrong: many at once are no way around the wait.
    while (tries.running && tries.wrong + tries.running >= FREE) {
      if (tries.wrong >= FREE) throw new Refusal(429, 'Too many wrong passwords. Please wait a moment, and try again.');
      await once(this.#ends, from);
    }
    tries.running++;
    try {
      if (tries.wrong >= FREE) await sleep(Math.min(1000 * 2 ** (tries.wrong - FREE), LONGEST), undefined, { ref: false });
      const found = await check();
      tries.wrong = found ? 0 : tries.wrong + 1;
      return found;
    } finally {
      tries.running--;
      this.#ends.emit(from);
    }
  }

  #triesFrom(from: string): Tries {
    const now = Date.now();
    const known = this.#known.get(from);
    const tries = known && now - known.at < AN_HOUR ? known : { wrong: 0, running: 0, at: now };
    tries.at = now;
    this.#known.delete(from);
    this.#known.set(from, tries);
    if (this.#known.size > MOST) this.#known.delete(this.#known.keys().next().value!);
    return tries;
  }
}
