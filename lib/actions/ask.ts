import { getCurrentUserId } from '../data/authSlice.ts';
import { isSilence } from '../data/http.ts';
import type { Question, Thunk } from '../data/store.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import { type ActionRun, isBegun } from './run.ts';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 10_000;
/** Whoever has waited this long for nothing decides what to do next. */
const LONG = 5000;

/** The changes that still wait have been sent, or can't be. */
export const caughtUp: Thunk<Promise<void>> = (_, __, { queue }) => queue.caughtUp();

/**
 * Asks the server for what can't be shown before it has answered. The changes that still wait go first: it may build on them.
 * A `repeatable` request is made a second time, for its reply alone may have been lost, and what was done would pass for a failure.
 * In the middle of a list it is made until there is an answer, for what came before it is done already.
 */
export async function ask<T>(question: Question<T>, run: ActionRun, repeatable = true): Promise<T> {
  const once = async () => {
    await run.dispatch(caughtUp);
    return question.payload();
  };
  const { value } = await run.dispatch({ ...question, payload: repeatable ? () => untilAnswered(once, question, run) : once });
  return value;
}

async function untilAnswered<T>(request: () => Promise<T>, { meta: { datasourceId } }: Question<T>, run: ActionRun): Promise<T> {
  const { dispatch, getState } = run;
  const isDue = isBegun(run);
  const userId = getCurrentUserId(getState(), datasourceId);
  const begin = Date.now();
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    try {
      return await request();
    } catch (error) {
      const isEnough = !isDue && (pause > FIRST_PAUSE || Date.now() - begin > LONG);
      if (!isSilence(error) || isEnough) throw error;
    }
    if (isDue && pause === FIRST_PAUSE) dispatch(triggerToast(SCREEN_UNAVAILABLE));
    await new Promise(resolve => setTimeout(resolve, pause));
    // Nothing is ever done in another one's name.
    if (getCurrentUserId(getState(), datasourceId) !== userId) throw Error('The session has ended.');
  }
}
