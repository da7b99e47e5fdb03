import { equal } from '../data/equal.ts';
import { getFormInputs, getValue } from '../data/formInputs.ts';
import type { RouteStack } from '../data/routes.ts';
import { inputIdOf, type Standpoint } from '../data/standpoint.ts';
import type { Id, State } from '../data/state.ts';
import type { ActionItem } from '../definition/action.ts';
import { argumentsOf } from './fileUpload.ts';
import { type ActionRun, inputsOf, type Performance } from './run.ts';

/** A creation whose record the user may not have seen yet. */
interface Attempt {
  /** The server makes one record for it, however often it is asked. */
  readonly key: string;
  readonly routes: RouteStack;
  readonly typed: ReadonlyMap<string, unknown>;
  readonly handed: readonly unknown[];
  /** The record, once the server has told of it. */
  id?: Id;
}
export const createKey = () => `${Date.now()}-${Math.random().toString(36).slice(2)}`;

const attempts = new Map<string, Attempt>();
const nameOf = (standpoint: Standpoint, actionId: string) => `${standpoint.route.key} ${inputIdOf(standpoint, actionId)}`;

/**
 * Another tap on the same button means the same record until that shows: nobody may have answered the first one.
 * It means a new one when the user has been elsewhere meanwhile, or has typed something else.
 */
export function attemptOf(action: Performance, run: ActionRun): Attempt {
  const { idempotencyKey, route, getState, getActionArguments, screen } = run;
  const state = getState();
  const attempt: Attempt = {
    key: idempotencyKey ? `${idempotencyKey}-${action.id}` : createKey(),
    routes: state.routes,
    typed: new Map(inputsOf(action).map(id => [id, getValue(state, route.key, id)])),
    handed: argumentsOf(action.options).map(index => getActionArguments?.(index)),
  };
  // A form knows its attempts itself, and each visit is one of its own.
  if (idempotencyKey || screen) return attempt;
  const name = nameOf(run, action.id);
  const before = attempts.get(name);
  if (before && isSame(before, attempt, getFormInputs(state, route.key)) && !isListed(state, action.options.tableId, before.id)) return before;
  attempts.set(name, attempt);
  return attempt;
}

/** After a success the inputs are empty. */
const isSame = (before: Attempt, { routes, typed, handed }: Attempt, inputs: { readonly [id: string]: unknown }) =>
  before.routes === routes && equal(before.handed, handed) && [...typed].every(([id, value]) => inputs[id] === undefined || equal(before.typed.get(id), value));

const isListed = ({ data }: State, tableId: string, id?: Id) =>
  id !== undefined &&
  Object.values(data.collections)
    .flatMap(lists => Object.values(lists))
    .some(list => list.tableId === tableId && list.ids.includes(id));

/** The records of these actions show: the next tap makes new ones. */
export const forgetAttempts = (actions: readonly ActionItem[], standpoint: Standpoint) => {
  for (const { id } of actions) attempts.delete(nameOf(standpoint, id));
};
