import { getCurrentUserId } from '../data/authSlice.ts';
import { isSilence } from '../data/http.ts';
import type { Question, Thunk } from '../data/store.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import type { ActionRun } from './run.ts';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 10_000;

const caughtUp: Thunk<Promise<void>> = (_, __, { queue }) => queue.caughtUp();

/**
 * Asks the server for what can't be shown before it has answered. The changes that still wait go first: it may build on them.
 * In the middle of a list a `repeatable` request is made until there is an answer, for what came before it is done already.
 */
export async function ask<T>(question: Question<T>, run: ActionRun, repeatable = true): Promise<T> {
  const isBegun = run.isBegun || run.outcomes.some(outcome => outcome === 'done' || outcome === 'kept');
  const once = async () => {
    await run.dispatch(caughtUp);
    return question.payload();
  };
  const { value } = await run.dispatch({ ...question, payload: repeatable && isBegun ? () => untilAnswered(once, question, run) : once });
  return value;
}

async function untilAnswered<T>(request: () => Promise<T>, { meta: { datasourceId } }: Question<T>, { dispatch, getState }: ActionRun): Promise<T> {
  const userId = getCurrentUserId(getState(), datasourceId);
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    try {
      return await request();
    } catch (error) {
      if (!isSilence(error)) throw error;
    }
    if (pause === FIRST_PAUSE) dispatch(triggerToast(SCREEN_UNAVAILABLE));
    await new Promise(resolve => setTimeout(resolve, pause));
    // Nothing is ever done in another one's name.
    if (getCurrentUserId(getState(), datasourceId) !== userId) throw Error('The session has ended.');
  }
}
