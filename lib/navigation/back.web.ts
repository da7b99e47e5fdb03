import { isForced, standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';

/** Closes an open question, if there is one: whoever goes back from it wants to leave nothing else. */
const turnAway = () => document.querySelector('dialog[open]')?.dispatchEvent(new Event('cancel', { cancelable: true })) === false;

/**
 * Keeps the browser's history as long as the stack: its entry n stands for n routes, whichever they are.
 * So a sign-out, a reload, a press on "forward" or a route that goes from the middle needs no rule of its own.
 */
export function followBack({ getStore }: Pick<Services, 'getStore'>) {
  const { dispatch, getState, subscribe } = getStore();
  const depth = () => standing(getState().routes).length;
  let at: number = history.state?.depth ?? 1;
  let moving: ReturnType<typeof setTimeout> | undefined;

  const mark = () => history.replaceState({ depth: at }, '');
  const arrive = () => {
    clearTimeout(moving);
    moving = undefined;
  };
  const follow = () => {
    if (moving) return; // The browser moves some time after it was asked to, and would lose an entry pushed meanwhile.
    for (; at < depth(); at++) history.pushState({ depth: at + 1 }, '');
    if (at === depth()) return;
    history.go(depth() - at);
    // It keeps fifty entries, and says nothing when it can't go further back.
    moving = setTimeout(() => {
      arrive();
      at = depth();
      mark();
    }, 500);
  };
  const onPop = ({ state, hasUAVisualTransition }: PopStateEvent) => {
    if (!state?.depth) return;
    at = state.depth;
    if (moving) arrive();
    else if (at < depth() && !isForced(standing(getState().routes)[0]) && !turnAway()) dispatch({ type: 'RETURN', depth: at, still: hasUAVisualTransition });
    follow();
  };

  mark();
  follow();
  addEventListener('popstate', onPop);
  const unsubscribe = subscribe(follow);
  return () => {
    removeEventListener('popstate', onPop);
    unsubscribe();
  };
}
