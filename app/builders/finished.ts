import { sourceTypes } from '../../lib/definition/binding.ts';
import type { ScreenKey } from '../registry/screen-keys.ts';
import { Action, type Actions, back, open, type Transition } from './actions.ts';
import type { BarIcon } from './bars.ts';
import { when } from './objects.ts';
import { Words } from './sources.ts';

// Where a form has ended, its steps lie beneath the next screen, and `back` would lead into them again. Lists may open the same screen. So
// the route says which of the two has opened it. Screens hand their route on, which is why lists have to say it, too.
const opensAfter = (after: 'form' | 'list') => (to: ScreenKey, transition?: Transition) => {
  const { actionType, options } = open(to, transition);
  return new Action(actionType, { ...options, params: { after } });
};

/** Goes on after the last step of a form. */
export const openFinished = opensAfter('form');
/** Opens a record of a list. */
export const openListed = opensAfter('list');

const after = new Words('text', { type: sourceTypes.PARAM, dataType: 'text', paramId: 'after' });
/** The arrow of a screen that both of them open. After a form it leads to the list of all such records. */
export const arrowTo = (all: Actions): BarIcon => ['arrow-back', when(after.is('form'), all), when(after.isNot('form'), back)];
