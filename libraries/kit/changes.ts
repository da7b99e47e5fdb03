import type { Outcome } from '../../lib/definition/outcome.ts';

/**
 * How long the stored value may take to follow a save, in milliseconds: a linked record shows only when its screen has fetched again. On a slow
 * line the screen first waits for the reply to its last question.
 */
const CATCH_UP = 10_000;

/** Nothing was changed, so the control shows what it showed before. */
export const isUndone = (outcome: Outcome) => outcome === 'failed' || outcome === 'skipped';

/**
 * The changes that are made by tapping one control. Each one shows at once and is saved after the one before it.
 * In the end the stored value is what shows.
 */
export function createChanges<T>(stored: T, show: (value?: T) => void) {
  let asked: T | undefined;
  let saving: Promise<void> | undefined;
  let patience: ReturnType<typeof setTimeout>;
  const ask = (value?: T) => show((asked = value));
  const settle = () => !saving && asked === stored && ask();

  return {
    latest: () => asked ?? stored,
    follow(now: T) {
      stored = now;
      settle();
    },
    make(value: T, save: () => Promise<Outcome>) {
      ask(value);
      clearTimeout(patience);
      const turn = Promise.resolve(saving).then(async () => {
        const outcome = await save();
        if (turn !== saving) return;
        saving = undefined;
        if (isUndone(outcome)) return ask();
        settle();
        patience = setTimeout(ask, CATCH_UP);
      });
      saving = turn;
    },
  };
}
