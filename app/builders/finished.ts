import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, back, open, type Transition } from './actions.ts';
import type { BarIcon } from './bars.ts';
import { when } from './objects.ts';
import { created, given, user } from './sources.ts';

/** Ends the steps of a form. From the user in its route the screen learns that they lie beneath it: back would lead into them again. */
export const openFinished = (to: ScreenKey, transition?: Transition) => open(to, transition, user);
/** Nobody is created in a list: that takes away whom the end of a form has left in the route. */
export const openListed = (to: ScreenKey, transition?: Transition) => open(to, transition, created('Users'));

const isFinished = given('Users').ID;
/** For a screen that both of them open. After a form the arrow leads to the records of that kind. */
export const arrowTo = (all: Actions): BarIcon => ['arrow-back', when(isFinished.hasValue, all), when(isFinished.isEmpty, back)];
