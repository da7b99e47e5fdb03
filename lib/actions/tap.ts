import { standing } from '../data/routes.ts';
import { type ActionTrigger, type ActionType, actionTypes, BACK } from '../definition/action.ts';
import { type Outcome, worst } from '../definition/outcome.ts';
import { forgetAttempts } from './attempts.ts';
import type { ActionContext } from './context.ts';
import { executeAction } from './executeAction.ts';

/** What these have done shows only when the screen has fetched its records again. */
const late: ReadonlySet<string> = new Set<ActionType>([
  actionTypes.CREATE_OBJECT,
  actionTypes.CREATE_ASSOCIATION,
  actionTypes.DELETE_ASSOCIATION,
  actionTypes.CUSTOM,
]);

/** Runs everything that one tap sets off. It lasts until the screen shows what has come of it, or can't: until then nobody knows that there's no need to tap again. */
export async function executeTap(triggers: readonly ActionTrigger[], context: ActionContext): Promise<Outcome> {
  const actions = triggers.flatMap(({ actions = [] }) => actions);
  // What a card asks may no longer be so once it is answered. It keeps its words, and asks nothing else, until it is gone.
  const release = actions.at(-1)?.options?.target === BACK ? context.hold?.() : undefined;
  const outcome = worst(await Promise.all(triggers.map(trigger => executeAction(trigger, context))));
  const { routes } = context.services.getStore().getState();
  if (standing(routes).some(({ key }) => key === context.route.key)) release?.();
  const shown = context.setDirty();
  if (!actions.some(({ actionType }) => late.has(actionType))) return outcome;
  if ((await shown) && outcome !== 'failed') forgetAttempts(actions, context);
  return outcome;
}
