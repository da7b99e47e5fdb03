import { getBindingValue } from '../bindings/evaluate.ts';
import { isScreenAnswered } from '../data/answered.ts';
import { type ActionItem, actionTypes } from '../definition/action.ts';
import type { ActionRun } from './run.ts';

/** What decides over a deletion, and whom a push goes to: a student whose name hasn't arrived would pass for one without a name. */
const decisive: { readonly [actionType: string]: string } = { [actionTypes.DELETE_OBJECT]: 'conditional', [actionTypes.PUSH_NOTIFICATION]: 'audience' };
const LONGEST_WAIT = 10_000;

/** Waits for what an action must not be without, as long as it may still come. */
export async function isKnown({ actionType, options = {} }: ActionItem, { evaluation, route, getState, services }: ActionRun): Promise<boolean> {
  const value = options[decisive[actionType]!];
  if (!value) return true;
  const look = () => {
    let isMissing = false;
    getBindingValue(value, { ...evaluation, onMissing: () => void (isMissing = true) });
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
