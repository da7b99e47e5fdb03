import type { ActionRun } from '../../customActions.ts';
import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import { staff } from '../rules/who.ts';

const [id, remove] = action('deleteEvent', staff, ({ event }, desk) => {
  desk.remove('Events', desk.named('Events', event).id);
  return { result: 'STARTED' };
});

/** Whoever may not delete the event, or finds it gone, gets an answer too: the app has a screen for it. */
const attempt = (run: ActionRun) => {
  try {
    return remove(run);
  } catch (error) {
    if (error instanceof Refusal) return { result: 'REFUSED' };
    throw error;
  }
};
export const deleteEvent = [id, attempt] as const;
