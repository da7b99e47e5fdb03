import { ONE_TAP } from '../../lib/platform/view/doubleTap.ts';

/** What is done sooner shows no spinner, which would only flicker. */
const NOTICEABLE = 100;

/** For one control: takes one tap at a time, and tells when an action has become a wait, and when that is over. */
export function createGuard(wait: (busy: boolean) => void) {
  let taken = false;
  return async (action: () => unknown) => {
    if (taken) return;
    taken = true;
    const rest = new Promise(resolve => setTimeout(resolve, ONE_TAP));
    const notice = setTimeout(wait, NOTICEABLE, true);
    await action();
    clearTimeout(notice);
    wait(false);
    await rest;
    taken = false;
  };
}
