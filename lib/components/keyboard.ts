import { Keyboard } from 'react-native';
import type { ActionContext } from '../actions/context.ts';
import { hasLink } from '../actions/executeAction.ts';
import { isSameVisit, standing } from '../data/routes.ts';
import type { ActionTrigger } from '../definition/action.ts';

/**
 * The keyboard goes with lists that navigate. By their end, on a slow line, the user may long be typing on another screen: there it stays.
 * A screen that is covered takes its own along.
 */
export function dismissKeyboard(triggers: readonly ActionTrigger[], { route, services }: ActionContext) {
  if (triggers.some(hasLink) && isSameVisit(route, standing(services.getStore().getState().routes)[0])) Keyboard.dismiss();
}
