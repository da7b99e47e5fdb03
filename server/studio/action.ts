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

/** The desk and the inputs of whoever runs an action, if they are one of these people. */
function begin<A extends ActionKey>(key: A, { name, rows }: Who, run: ActionRun) {
  const { account } = run.access;
  if (!account || rows(account) !== always) throw new Refusal(403, `Only ${name} can do this.`);
  const inputs = Object.fromEntries(Object.entries(customActions[key].inputs).map(([input, id]) => [input, run.inputs[id] ?? '']));
  return { desk: new Desk(run), inputs: inputs as Inputs<A> & { readonly job?: string } };
}

/** An action of the studio, under the ids that the app calls it by, for these people. `actions.ts` tells how to write one. */
export const action = <A extends ActionKey>(key: A, who: Who, perform: Perform<A>) =>
  [
    customActions[key].id,
    (run: ActionRun): Outputs => {
      const { desk, inputs } = begin(key, who, run);
      const end = inputs.job === undefined ? undefined : follow(desk, inputs.job);
      return desk.attempt(() => {
        const outputs = perform(inputs, desk) ?? {};
        end?.('Completed');
        return outputs;
      });
    },
  ] as const;

/** Reads what the work needs. Gives the work, and what to write when it is done. */
type Prepare<A extends ActionKey, T> = (inputs: Inputs<A>, desk: Desk) => readonly [work: () => Promise<T>, write: (made: T) => void];

/** An action whose work takes long: others are answered meanwhile, and may change what it has read. */
export const longAction = <A extends ActionKey, T>(key: A, who: Who, prepare: Prepare<A, T>) =>
  [
    customActions[key].id,
    async (run: ActionRun): Promise<Outputs> => {
      const { desk, inputs } = begin(key, who, run);
      const [work, write] = desk.attempt(() => prepare(inputs, desk));
      const made = await work().catch(desk.giveUp);
      desk.attempt(() => write(made));
      return {};
    },
  ] as const;

/** Writes on a job how it ended. */
function follow(desk: Desk, job: string) {
  const { id } = desk.named('Jobs', job);
  const end = (Status: 'Completed' | 'Failed') => desk.change('Jobs', id, { Status, Count: 0 });
  desk.ifItFails(() => end('Failed'));
  return end;
}
