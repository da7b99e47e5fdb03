import type { Context } from '../bindings/context.ts';
import type { Dispatch } from '../data/events.ts';
import { getValue } from '../data/formInputs.ts';
import type { Id, State } from '../data/state.ts';
import type { ActionOptions, ActionType } from '../definition/action.ts';
import type { Outcome } from '../definition/outcome.ts';
import type { ActionContext } from './context.ts';

/** A source as it was resolved when its action's turn came. */
export interface Resolved {
  readonly value?: unknown;
  /** The input that it came from. */
  readonly inputId?: string;
}
/** Resolved sources in the shape of the action's options: fields by field id, params by name. */
export type Values = { readonly [name: string]: any };

/** One pass through an action list, and what it has brought about so far. */
export interface ActionRun extends ActionContext {
  readonly dispatch: Dispatch;
  readonly getState: () => State;
  /** For evaluating a source in the middle of the list. */
  readonly evaluation: Context;
  /** Record ids by datasource id, "." and table id. */
  readonly createdObjects: { [key: string]: Id };
  readonly customActionOutputs: { [customActionId: string]: Values };
  /** Files among the arguments, once they are stored. */
  readonly storedArguments: Map<number, Values>;
  /** The outcomes of the list's actions so far. */
  readonly outcomes: Outcome[];
  /** The inputs that are emptied when the list has ended well, with the values that were read. An input that holds something newer by then keeps it. */
  readonly usedInputs: Map<string, unknown>;
}

/** What an action is made of when it runs. */
export interface Performance<T extends ActionType = any> {
  readonly id: string;
  readonly options: ActionOptions[T];
  readonly values: Values;
  /** The inputs that its sources read. */
  readonly inputIds: readonly string[];
}

/** "ended": the list can't go on, and the user knows why. */
type Performed = Outcome | 'ended';
/** Carries out actions of one type. An error ends the list. */
export type Perform<T extends ActionType = any> = (action: Performance<T>, run: ActionRun) => Promise<Performed>;
export type Performers = { readonly [T in ActionType]?: Perform<T> };

export const valuesOf = (resolved: Values = {}): Values => Object.fromEntries(Object.entries<Resolved>(resolved).map(([name, { value }]) => [name, value]));

/** The ids of all inputs that resolved values came from. */
const getInputIds = (values: Values): readonly string[] =>
  Object.entries(values).flatMap(([name, value]) => (name === 'inputId' ? (value ?? []) : value && typeof value === 'object' ? getInputIds(value) : []));

/** Whether the list has done something already. */
export const isBegun = ({ isBegun, outcomes }: ActionRun) => isBegun === true || outcomes.some(outcome => outcome === 'done' || outcome === 'kept');

/** The inputs whose values an action takes. */
export const inputsOf = ({ inputIds, values }: Pick<Performance, 'inputIds' | 'values'>) => [...new Set([...inputIds, ...getInputIds(values)])].filter(Boolean);

export const collectInputs = ({ usedInputs, getState, route }: ActionRun, ids: readonly (string | undefined)[]) => {
  for (const id of ids) if (id) usedInputs.set(id, getValue(getState(), route.key, id));
};
