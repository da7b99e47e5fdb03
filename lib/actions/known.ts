import { type ActionSource, getActionSources } from '../bindings/actionSources.ts';
import type { Context } from '../bindings/context.ts';
import { getBindingValue, getReference } from '../bindings/evaluate.ts';
import { isUnanswered } from '../bindings/inputs.ts';
import { getSources, remembered } from '../bindings/sources.ts';
import { isScreenAnswered } from '../data/answered.ts';
import { getFormInputs, isPending, settled } from '../data/formInputs.ts';
import { isSilence } from '../data/http.ts';
import { isOpen, isSameVisit, standing } from '../data/routes.ts';
import { FIRST_PAUSE } from '../data/silence.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import { type ActionItem, actionTypes } from '../definition/action.ts';
import { type BindingSource, selectorTypes, type Value } from '../definition/binding.ts';
import { chosen } from '../platform/choosing.ts';
import { ask, caughtUp } from './ask.ts';
import type { ActionContext } from './context.ts';
import { loadRecords } from './loadRecords.ts';
import type { ActionRun } from './run.ts';

const LONGEST_WAIT = 10_000;

/** What an action writes or hands on. A screen opens at once: it asks for what it shows by itself. */
const getWritten = remembered(({ options: { conditional: _, ...options } = {}, ...action }: ActionItem) =>
  action.actionType === actionTypes.NAVIGATE ? [] : getActionSources({ ...action, options }),
);
const getConditions = remembered(({ options, ...action }: ActionItem) => getActionSources({ ...action, options: { conditional: options?.conditional } }));

/** Records that are changed or linked. */
const named: ReadonlySet<string | undefined> = new Set(['bindingId', 'object1', 'object2']);

/** Those of an action's values that read something that isn't there. */
function getIncomplete(sources: readonly ActionSource[], evaluation: Context): readonly Value[] {
  // The id of a named record is enough, unless an input is empty: that may get its default from the record.
  const isIdEnough = !sources.some(([, value]) => isUnanswered(value, evaluation));
  const isIncomplete = ([[option], value]: ActionSource): boolean => {
    let isMissing = false;
    (isIdEnough && named.has(option) ? getReference : getBindingValue)(value, { ...evaluation, onMissing: () => void (isMissing = true) });
    return isMissing;
  };
  return sources.filter(isIncomplete).map(([, value]) => value);
}

/**
 * Waits for what an action's condition reads and for what it writes or hands on, as long as that may still come.
 * Otherwise a student whose name hasn't arrived would pass for one without a name, and a default choice for no choice.
 */
async function isKnown(action: ActionItem, run: ActionRun): Promise<boolean> {
  const { evaluation, route, getState } = run;
  const written = getWritten(action);
  const look = () => [getConditions(action), written].every(sources => !getIncomplete(sources, evaluation).length);
  await until(() => isScreenAnswered(getState(), route.key) || (look() && !written.some(([, value]) => isUnanswered(value, evaluation))), run, LONGEST_WAIT);
  return look();
}

/** Waits for what the store will tell, but in vain no longer than `patience`. */
async function until(isOver: () => boolean, { services }: ActionContext, patience?: number): Promise<void> {
  if (isOver()) return;
  await new Promise<void>(resolve => {
    const end = () => {
      clearTimeout(timer);
      unsubscribe();
      resolve();
    };
    const timer = patience && setTimeout(end, patience);
    const unsubscribe = services.getStore().subscribe(() => isOver() && end());
  });
}

/** Waits for the files and places that an action takes from inputs. Without one of them the record would pass for complete: so the list ends there. */
export async function awaitPicked(inputs: readonly string[], context: ActionContext): Promise<void> {
  const { route, services } = context;
  const { getState } = services.getStore();
  const wasOpen = isOpen(getState().routes, route);
  if (inputs.length) await chosen();
  // What was typed has gone with its screen, and a blank record would be written.
  if (wasOpen && !isOpen(getState().routes, route)) throw Error('The screen was left before its inputs had got what was picked');
  for (const id of inputs) {
    // A default that was there before isn't what was picked.
    const look = () => getFormInputs(getState(), route.key)[id];
    const picked = look();
    if (!isPending(picked)) continue;
    await until(() => !isPending(look()), context);
    if (!look() || look() === settled(picked)) throw Error('An input has not got what was picked');
  }
}

const isOfOthers = ({ tableId, selector }: BindingSource) => tableId !== undefined && selector?.type !== selectorTypes.CURRENT_USER;

/**
 * A deletion can't be taken back, so a condition about records is tested on what the server has by then: somebody may have filled them
 * up since the screen asked. Gives false when the server hasn't told.
 */
async function isCurrent({ options }: ActionItem, { dispatch, getState, route, setDirty }: ActionRun): Promise<boolean> {
  if (!getSources(options?.conditional).some(isOfOthers)) return true;
  await dispatch(caughtUp);
  if (!(await setDirty())) {
    // Perhaps only one reply was lost.
    await new Promise(resolve => setTimeout(resolve, FIRST_PAUSE));
    if (!(await setDirty())) {
      // The screen tells of a silence only once, and that may be long ago.
      dispatch(triggerToast(SCREEN_UNAVAILABLE));
      return false;
    }
  }
  // For a screen that the user has left, `setDirty` gives true without an answer.
  return isSameVisit(route, standing(getState().routes)[0]);
}

/** Asks for the records whose values an action writes and that never came. A record that has been deleted has no value to write. */
async function loadWritten(action: ActionItem, run: ActionRun): Promise<void> {
  const missing = getIncomplete(getWritten(action), run.evaluation);
  // The action list doesn't wait for the push.
  if (!missing.length || action.actionType === actionTypes.PUSH_NOTIFICATION) return;
  const payload = async () => {
    for (const value of missing)
      await loadRecords(value, run.evaluation).catch(error => {
        if (isSilence(error)) throw error;
      });
  };
  const [datasourceId = ''] = missing.flatMap(getSources).flatMap(source => source.datasourceId ?? []);
  await ask({ type: 'LOAD_RECORDS', payload, meta: { datasourceId } }, run);
}

/**
 * Waits until the records that an action reads are here. False for a deletion without them: it has to be skipped. Fails where the server
 * hasn't told whether to delete, so that nobody goes on as if that was settled.
 */
export async function isReady(action: ActionItem, run: ActionRun): Promise<boolean> {
  if (action.actionType === actionTypes.DELETE_OBJECT) {
    if (!(await isCurrent(action, run))) throw Error('No answer to the condition of a deletion');
    return isKnown(action, run);
  }
  if (!(await isKnown(action, run))) await loadWritten(action, run);
  return true;
}
