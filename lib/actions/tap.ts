import { isScreenAnswered } from '../data/answered.ts';
import { getFormInputs } from '../data/formInputs.ts';
import { type Route, standing } from '../data/routes.ts';
import { removeToast } from '../data/toasts.ts';
import { type ActionTrigger, type ActionType, actionTypes, BACK } from '../definition/action.ts';
import { type Outcome, worst } from '../definition/outcome.ts';
import { noteDeletion } from '../platform/view/doubleTap.ts';
import { forgetAttempts, nameOf } from './attempts.ts';
import type { ActionContext } from './context.ts';
import { executeAction } from './executeAction.ts';

/** What actions of these types have done shows only when the screen has fetched its records again. */
const late: ReadonlySet<string> = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.CREATE_ASSOCIATION,
  actionTypes.DELETE_ASSOCIATION,
  actionTypes.CUSTOM,
]);

/** The button whose tap failed last. */
let failed: string | undefined;

/** The visits on which a tap in a row has changed something and is about to open a screen, by the params of their route. */
const leaving = new WeakSet<Route['params']>();

/** What the server still does for a tap, by the visit on which that came. */
const atWork = new WeakMap<Route['params'], Promise<unknown>>();
/** Lasts until that is done. A link that is changed after such a tap would else get there first, and be undone by it. */
export const earlierWork = ({ params }: Route) => atWork.get(params);

/**
 * Runs everything that one tap sets off. The tap lasts until the screen shows the result, or can't: before that the user can't know that there is
 * no need to tap again. It ends sooner when the user has typed something new: the next tap then means that.
 */
export async function executeTap(triggers: readonly ActionTrigger[], context: ActionContext): Promise<Outcome> {
  const { route, row, services } = context;
  const { dispatch, getState } = services.getStore();
  const getTyped = () => getFormInputs(getState(), route.key);
  const typed = getTyped();
  const actions = triggers.flatMap(({ actions = [] }) => actions);
  const last = actions.at(-1);
  const navigates = last?.actionType === actionTypes.NAVIGATE;
  const isDeletion = actions[0]?.actionType === actionTypes.DELETE_OBJECT;
  if (isDeletion) noteDeletion();
  // The changed row may leave its list at once, and the next one comes under the finger. Its own screen would never open: nobody would see what was done.
  const isLeaving = row && navigates && !last.options?.conditional && actions[0]?.actionType !== actionTypes.NAVIGATE;
  if (isLeaving && leaving.has(route.params)) return 'skipped';
  const button = nameOf(context, actions[0]?.id ?? '');
  // A message about the last try would be taken for the outcome of this one.
  if (button === failed) {
    dispatch(removeToast());
    failed = undefined;
  }
  // A card that asks "Delete Mia?" would ask something else once Mia is deleted. So it keeps its words until it is gone.
  // But while its records are still on their way it has to take them in: inputs get their defaults from them, and the actions wait for those.
  const isWhole = isScreenAnswered(getState(), route.key);
  const release = isWhole && navigates && (last.options?.target === BACK || isDeletion) ? context.hold?.() : undefined;
  if (isLeaving) leaving.add(route.params);
  const run = Promise.all(triggers.map(trigger => executeAction(trigger, context)));
  if (actions.some(({ actionType }) => actionType === actionTypes.CUSTOM)) atWork.set(route.params, run);
  const outcome = worst(await run);
  if (isLeaving) leaving.delete(route.params);
  if (outcome === 'failed') failed = button;
  const { routes } = getState();
  if (standing(routes).some(({ key }) => key === route.key)) release?.();
  const shown = context.setDirty();
  if (!actions.some(({ actionType }) => late.has(actionType))) return outcome;
  const hasMore = () => Object.entries(getTyped()).some(([id, value]) => value !== undefined && value !== typed[id]);
  if ((await unless(hasMore, shown, context)) && outcome !== 'failed') forgetAttempts(actions, context);
  return outcome;
}

/** What an answer says, or false as soon as something in the store makes it needless. */
function unless(isNeedless: () => boolean, answer: Promise<boolean>, { services }: ActionContext): Promise<boolean> {
  return new Promise(resolve => {
    const look = () => isNeedless() && end(false);
    const end = (said: boolean) => {
      unsubscribe();
      resolve(said);
    };
    const unsubscribe = services.getStore().subscribe(look);
    void answer.then(end);
    look();
  });
}
