import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, open, remove, type Transition, update } from './actions.ts';
import { danger, outlined } from './library.ts';
import { when } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { type One, type Table, user } from './sources.ts';

/** Shows while the user's flow is at this step. Whoever opens such a screen does it with `openAt`: another one may have left any number there. */
export const atStep = (step: number, ...pieces: Pieces[]) => when(user.FlowStep.is(step), ...pieces);
export const goToStep = (step: number) => update(user, { FlowStep: step });
export const openAt = (step: number, to: ScreenKey, transition?: Transition, ...records: One<Table>[]) => [goToStep(step), open(to, transition, ...records)];

/** Removes a record in two taps. Opened at step 1. */
export const removal = (what: string, record: One<Table>, ...then: Actions[]) => inTwoTaps(`Remove ${what}`, remove(record), ...then);
/** Does in two taps what can't be undone. Opened at step 1. */
export const inTwoTaps = (text: string, ...actions: Actions[]): Pieces => [
  atStep(1, outlined(text, goToStep(2), { primaryColor: '#d52626' })),
  atStep(2, danger('Are you sure?', actions)),
];
