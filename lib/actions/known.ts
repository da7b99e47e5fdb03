import { getBindingValue } from '../bindings/evaluate.ts';
import { isUnanswered } from '../bindings/inputs.ts';
import { isScreenAnswered } from '../data/answered.ts';
import { isSilence } from '../data/http.ts';
import type { ActionItem, FieldValue } from '../definition/action.ts';
import { ask } from './ask.ts';
import { loadRecords } from './loadRecords.ts';
import type { ActionRun } from './run.ts';

const LONGEST_WAIT = 10_000;

const writtenBy = ({ options }: ActionItem) => ((options?.fields ?? []) as readonly FieldValue[]).map(({ source }) => source);

/**
 * Waits for what an action's condition reads, for the people that a push goes to and for what is written, as long as that may still come.
 * A student whose name hasn't arrived would pass for one without a name, and a choice that stands by itself for none.
 */
export async function isKnown(action: ActionItem, { evaluation, route, getState, services }: ActionRun): Promise<boolean> {
  const written = writtenBy(action);
  const values = [action.options?.conditional, action.options?.audience, ...written].filter(value => value);
  const look = () => {
    let isMissing = false;
    for (const value of values) getBindingValue(value, { ...evaluation, onMissing: () => void (isMissing = true) });
    return !isMissing;
  };
  const isOver = () => isScreenAnswered(getState(), route.key) || (look() && !written.some(value => isUnanswered(value, evaluation)));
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

/** Asks for the records that an action writes something of and that never came. One that is gone has nothing to write. */
export async function loadWritten(action: ActionItem, run: ActionRun): Promise<void> {
  const { datasourceId, bindingId } = action.options ?? {};
  const payload = async () => {
    for (const value of writtenBy(action))
      await loadRecords(value, run.evaluation).catch(error => {
        if (isSilence(error)) throw error;
      });
  };
  await ask({ type: 'LOAD_RECORDS', payload, meta: { datasourceId: datasourceId ?? bindingId?.datasourceId } }, run);
}
