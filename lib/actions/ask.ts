import { getCurrentUserId } from '../data/authSlice.ts';
import type { Question, Thunk } from '../data/events.ts';
import { isSilence } from '../data/http.ts';
import { FIRST_PAUSE, isLongSilence } from '../data/silence.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import { type ActionRun, isBegun } from './run.ts';

const LONGEST_PAUSE = 10_000;

/** Lasts until the changes that still wait have been sent, or can't be. Tells whether all are. */
export const caughtUp: Thunk<Promise<boolean>> = (_, __, { queue }) => queue.caughtUp();

/**
 * Asks the server for something that can't be shown before the server has answered. The changes that still wait go first, as the request
 * may build on them. If nobody answers a `repeatable` request, it is made a second time: perhaps only the reply was lost, and what the server
 * has done would pass for a failure. In the middle of an action list it is made until there is an answer, because the actions before it are
 * done already.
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
      const isEnough = !isDue && isLongSilence(pause, begin);
      if (!isSilence(error) || isEnough) throw error;
    }
    if (isDue && pause === FIRST_PAUSE) dispatch(triggerToast(SCREEN_UNAVAILABLE));
    await new Promise(resolve => setTimeout(resolve, pause));
    // Nobody else may have signed in meanwhile: nothing is done in another user's name.
    if (getCurrentUserId(getState(), datasourceId) !== userId) throw Error('The session has ended.');
  }
}
