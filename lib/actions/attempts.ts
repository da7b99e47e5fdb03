import { equal } from '../data/equal.ts';
import { changeValue, getFormInputs, getValue, resetValue } from '../data/formInputs.ts';
import type { RouteStack } from '../data/routes.ts';
import { inputIdOf, type Standpoint } from '../data/standpoint.ts';
import type { Id, State } from '../data/state.ts';
import type { ActionItem } from '../definition/action.ts';
import { argumentsOf } from './fileUpload.ts';
import { type ActionRun, inputsOf, type Performance } from './run.ts';

/** What is kept of a creation beside the text that it sends, until there is an answer: so a second try makes no second record, even after a restart. */
interface KeptAttempt {
  /** The server makes one record for the same key, however often it is asked. */
  readonly key: string;
  readonly typed: { readonly [inputId: string]: unknown };
  readonly handed: readonly unknown[];
}
/** A creation whose record the user may not have seen yet. */
interface Attempt extends KeptAttempt {
  readonly routes: RouteStack;
  /** The record, once the server has told of it. */
  id?: Id;
}
/** With the same key the server does the same thing only once. */
export const createKey = () => `${Date.now()}-${Math.random().toString(36).slice(2)}`;

const attempts = new Map<string, Attempt>();
/** A button is known by its first action, and by its row. */
export const nameOf = (standpoint: Standpoint, actionId: string) => `${standpoint.route.key} ${inputIdOf(standpoint, actionId)}`;
/** The input id under which the attempt is kept. */
const keptId = (standpoint: Standpoint, actionId: string) => inputIdOf(standpoint, `${actionId}-attempt`);

/**
 * Until the new record shows, another tap on the same button means that record: perhaps nobody has answered the first tap.
 * The tap means a new record when the user has been on another screen meanwhile, or has typed something else.
 */
export function attemptOf(action: Performance, run: ActionRun): Attempt {
  const { idempotencyKey, route, getState, dispatch, getActionArguments, screen } = run;
  const state = getState();
  const fresh: Attempt = {
    key: idempotencyKey ? `${idempotencyKey}-${action.id}` : createKey(),
    routes: state.routes,
    typed: Object.fromEntries(inputsOf(action).map(id => [id, getValue(state, route.key, id) ?? null])),
    handed: argumentsOf(action.options).map(index => getActionArguments?.(index) ?? null),
  };
  // A form keeps its attempts itself, and each visit of a screen makes a record of its own.
  if (idempotencyKey || screen) return fresh;
  const name = nameOf(run, action.id);
  const before = attempts.get(name);
  if (before && isSame(before, fresh, getFormInputs(state, route.key)) && !isListed(state, action.options.tableId, before.id)) return before;
  const inputId = keptId(run, action.id);
  const kept = getValue(state, route.key, inputId) as KeptAttempt | undefined;
  const { typed, handed } = fresh;
  const attempt = kept && equal([kept.typed, kept.handed], [typed, handed]) ? { ...fresh, key: kept.key } : fresh;
  attempts.set(name, attempt);
  if (Object.keys(typed).length) dispatch(changeValue(route.key, inputId, { key: attempt.key, typed, handed }));
  return attempt;
}

/** The server has told of the record. */
export function answerAttempt(attempt: Attempt, id: Id, { id: actionId }: Performance, run: ActionRun) {
  attempt.id = id;
  run.dispatch(resetValue(run.route.key, keptId(run, actionId)));
}

/** Inputs that have been emptied since then don't count: a success empties them. */
const isSame = (before: Attempt, { routes, typed, handed }: Attempt, inputs: { readonly [id: string]: unknown }) =>
  before.routes === routes &&
  equal(before.handed, handed) &&
  Object.entries(typed).every(([id, value]) => inputs[id] === undefined || equal(before.typed[id], value));

const isListed = ({ data }: State, tableId: string, id?: Id) =>
  id !== undefined &&
  Object.values(data.collections)
    .flatMap(lists => Object.values(lists))
    .some(list => list.tableId === tableId && list.ids.includes(id));

/** The records that these actions have made show on the screen: the next tap makes new ones. */
export const forgetAttempts = (actions: readonly ActionItem[], standpoint: Standpoint) => {
  for (const { id } of actions) attempts.delete(nameOf(standpoint, id));
};
