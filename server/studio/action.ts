import { customActions } from '../../app/registry/custom-actions.ts';
import type { ActionRun, Outputs } from '../customActions.ts';
import { always } from '../database/sql.ts';
import { Refusal } from '../refusal.ts';
import { Desk } from './desk.ts';
import type { Who } from './rules/who.ts';

type ActionKey = keyof typeof customActions;
type Inputs<A extends ActionKey> = { readonly [input in keyof (typeof customActions)[A]['inputs']]: string };
type Results<A extends ActionKey> = { readonly [output in keyof (typeof customActions)[A]['outputs']]: unknown };
type Perform<A extends ActionKey> = (inputs: Inputs<A>, desk: Desk) => keyof Results<A> extends never ? void : Results<A>;

/** An action of the studio, under the ids that the app calls it by, for these people. `actions.ts` tells how to write one. */
export const action = <A extends ActionKey>(key: A, { name, rows }: Who, perform: Perform<A>) =>
  [
    customActions[key].id,
    (run: ActionRun): Outputs => {
      const { account } = run.access;
      if (!account || rows(account) !== always) throw new Refusal(403, `Only ${name} can do this.`);
      const desk = new Desk(run);
      const inputs = Object.fromEntries(Object.entries(customActions[key].inputs).map(([input, id]) => [input, run.inputs[id] ?? '']));
      const end = inputs.job === undefined ? undefined : follow(desk, inputs.job);
      return desk.attempt(() => {
        const outputs = perform(inputs as Inputs<A>, desk) ?? {};
        end?.('Completed');
        return outputs;
      });
    },
  ] as const;

/** Writes on a job how it ended. */
function follow(desk: Desk, job: string) {
  const { id } = desk.named('Jobs', job);
  const end = (Status: 'Completed' | 'Failed') => desk.change('Jobs', id, { Status, Count: 0 });
  desk.ifItFails(() => end('Failed'));
  return end;
}
