import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, back, open, type Transition } from './actions.ts';
import type { BarIcon } from './bars.ts';
import { when } from './objects.ts';
import { created, given, user } from './sources.ts';

// Where a form has ended, its steps lie beneath the next screen, and `back` would lead into them again. Lists may open the same screen. So
// the end of a form leaves the user in the route, and a screen that finds nobody there was opened by a list.

/** Goes on after the last step of a form. */
export const openFinished = (to: ScreenKey, transition?: Transition) => open(to, transition, user);
/** Opens a record of a list, without the user whom an earlier form may have left in the route: no user was created here, so `created` puts nobody in their place. */
export const openListed = (to: ScreenKey, transition?: Transition) => open(to, transition, created('Users'));

const isFinished = given('Users').ID;
/** The arrow of a screen that both of them open. After a form it leads to the list of all such records. */
export const arrowTo = (all: Actions): BarIcon => ['arrow-back', when(isFinished.hasValue, all), when(isFinished.isEmpty, back)];
