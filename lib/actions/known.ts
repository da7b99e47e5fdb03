import { getBindingValue } from '../bindings/evaluate.ts';
import { isScreenAnswered } from '../data/answered.ts';
import type { ActionItem } from '../definition/action.ts';
import type { ActionRun } from './run.ts';

const LONGEST_WAIT = 10_000;

/**
 * Waits for what an action's condition reads, and for the people that a push goes to, as long as that may still come.
 * A student whose name hasn't arrived would pass for one without a name.
 */
export async function isKnown({ options }: ActionItem, { evaluation, route, getState, services }: ActionRun): Promise<boolean> {
  const values = [options?.conditional, options?.audience].filter(value => value);
  const look = () => {
    let isMissing = false;
    for (const value of values) getBindingValue(value, { ...evaluation, onMissing: () => void (isMissing = true) });
    return !isMissing;
  };
  const isOver = () => look() || isScreenAnswered(getState(), route.key);
  if (!isOver())
    await new Promise<void>(resolve => {
      const end = () => {
        clearTimeout(timer);
        unsubscribe();
        resolve();
      };
      const timer = setTimeout(end, LONGEST_WAIT);
      const unsubscribe = services.getStore().subscribe(() => isOver() && end());
    });
  return look();
}
