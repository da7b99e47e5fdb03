/**
 * What became of an action, for whoever set it off: a form keeps its values after a failure, a toggle jumps back.
 * "kept": the server didn't answer; the change lies on the device and will be sent.
 */
export type Outcome = 'done' | 'kept' | 'skipped' | 'failed';

const order: readonly Outcome[] = ['skipped', 'done', 'kept', 'failed'];
/** The outcome of several together is the worst of them. */
export const worst = (outcomes: readonly Outcome[]): Outcome => order[Math.max(0, ...outcomes.map(outcome => order.indexOf(outcome)))]!;
