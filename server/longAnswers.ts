import { isDeepStrictEqual } from 'node:util';
import { Answer } from './answer.ts';
import type { Reach } from './database/filters.ts';
import type { Sql } from './database/sql.ts';
import { othersFirst } from './othersFirst.ts';

/** An answer of so many characters takes some ten milliseconds to write. */
const LONG = 200_000;

interface Written {
  readonly answer: Answer;
  /** Whether somebody with this reach would get the same. */
  readonly isFor: (reach: Reach) => boolean;
}
interface Waiting {
  readonly question: string;
  readonly reach: Reach;
  readonly length: number;
  /** With what somebody else got, if it is the same. */
  readonly goOn: (written?: Written) => void;
}

/** Long answers wait until nobody asks for anything else. Then each is written once for all who wait for the same, the shortest first. */
export class LongAnswers {
  /** What the latest answer to a question came to, if it was long. */
  readonly #lengths = new Map<string, number>();
  #waiting: Waiting[] = [];
  #isAtWork = false;

  /** `read` may look at nothing that differs between people but the reach that it is handed. */
  async write(question: string, getReach: () => Reach, read: (reach: Reach) => unknown): Promise<Answer> {
    const length = this.#lengths.get(question);
    const given = length ? await new Promise<Written | undefined>(goOn => this.#wait({ question, reach: getReach(), length, goOn })) : undefined;
    // Whoever has waited may have lost rights meanwhile.
    const reach = getReach();
    if (given?.isFor(reach)) return given.answer;
    const { asked, noting } = noted(reach);
    const answer = new Answer(read(noting));
    this.#remember(question, answer.text.length);
    const isFor = (other: Reach) => asked.every(ask => isDeepStrictEqual(ask(other), ask(reach)));
    const { same = [], others = [] } = Object.groupBy(this.#waiting, other => (other.question === question && isFor(other.reach) ? 'same' : 'others'));
    this.#waiting = others;
    for (const { goOn } of same) goOn({ answer, isFor });
    return answer;
  }

  #remember(question: string, length: number) {
    if (this.#lengths.size > 1000) this.#lengths.clear();
    if (length < LONG) this.#lengths.delete(question);
    else this.#lengths.set(question, length);
  }

  async #wait(waiting: Waiting) {
    this.#waiting.push(waiting);
    this.#waiting.sort((a, b) => a.length - b.length);
    if (this.#isAtWork) return;
    this.#isAtWork = true;
    while (this.#waiting.length) {
      await othersFirst();
      this.#waiting.shift()?.goOn();
    }
    this.#isAtWork = false;
  }
}

/** The same reach, and a list of all that `read` asks of it. */
function noted(reach: Reach) {
  const asked: ((reach: Reach) => Sql)[] = [];
  const note = (ask: (reach: Reach) => Sql) => {
    asked.push(ask);
    return ask(reach);
  };
  const noting: Reach = { rows: table => note(of => of.rows(table)), links: (table, list) => note(of => of.links(table, list)) };
  return { asked, noting };
}
