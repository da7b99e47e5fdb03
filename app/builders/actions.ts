import { type ActionOptions, type ActionType, actionTypes, BACK, transitions } from '../../lib/definition/action.ts';
import { type DataType, sourceTypes } from '../../lib/definition/binding.ts';
import { customActions } from '../registry/custom-actions.ts';
import type { PlainField, Relation } from '../registry/fields.ts';
import { type ScreenKey, screens } from '../registry/screen-keys.ts';
import { type Draft, type Fields, fieldOf, idsOf, type List, Local, type One, type Phrase, type Table, type Test, type Value } from './sources.ts';

/** One, or several in order, however they were gathered. */
export type Many<T> = T | readonly Many<T>[];
export const flat = <T>(things: Many<T>) => [things].flat(Number.POSITIVE_INFINITY as 1) as readonly T[];

/** The options of an action, before their sources are written. */
type DraftOf<Options> = { readonly [option in keyof Options]: unknown };
export class Action<T extends ActionType = ActionType> {
  readonly actionType: T;
  readonly options: DraftOf<ActionOptions[T]>;
  readonly conditional?: Test;
  constructor(actionType: T, options: DraftOf<ActionOptions[T]>, conditional?: Test) {
    this.actionType = actionType;
    this.options = options;
    this.conditional = conditional;
  }
  /** The action is skipped while the test fails. */
  when(conditional: Test) {
    if (this.conditional) throw Error('An action has one condition. Put the other one on its object, or on another action.');
    return new Action(this.actionType, this.options, conditional);
  }
}
export type Actions = Many<Action>;

const paramsOf = (records: readonly One<Table>[]) =>
  records.length && { params: Object.fromEntries(records.map(({ table, source }) => [`${idsOf(table).datasourceId}.${idsOf(table).tableId}`, source])) };

export type Transition = keyof typeof transitions;
/** The screen is handed the records that this one was opened with, and those around whatever was tapped. `records` join them. */
export const open = (to: ScreenKey, transition: Transition = 'PUSH', ...records: One<Table>[]) =>
  new Action(actionTypes.NAVIGATE, { target: screens[to][0], transition: transitions[transition], ...paramsOf(records) });
export const back = new Action(actionTypes.NAVIGATE, { target: BACK });
export const logout = new Action(actionTypes.LOGOUT, {});
export const forgotPassword = new Action(actionTypes.FORGOT_PASSWORD, {});
export const openLink = (url: Value<'text'> | string) => new Action(actionTypes.EXTERNAL_LINK, { url });

/** A change of links: the record that joins or leaves a relation. */
class Link<T extends Table> {
  readonly table: T;
  readonly source: Draft;
  constructor({ table, source }: One<T>, operation: string) {
    this.table = table;
    this.source = { ...source, options: { operation } };
  }
}
export const adding = <T extends Table>(record: One<T>) => new Link(record, actionTypes.CREATE_ASSOCIATION);
export const removing = <T extends Table>(record: One<T>) => new Link(record, actionTypes.DELETE_ASSOCIATION);

type Written = { text: Phrase; number: number | Value<'number'>; boolean: boolean | Value<'boolean'> };
type ValueOf<F> =
  F extends Relation<'one', infer T extends Table>
    ? One<T>
    : F extends Relation<'has' | 'many', infer T extends Table>
      ? Link<T>
      : F extends PlainField<infer P>
        ? P extends keyof Written
          ? Written[P]
          : Value<P>
        : never;
/** What is written into a record, by field. */
export type Values<T extends Table> = { readonly [K in keyof Fields<T>]?: ValueOf<Fields<T>[K]> | null };
const fields = (table: Table, values: object) =>
  Object.entries(values).map(([key, value]) => ({ fieldId: fieldOf(table, key).id, source: value instanceof Link ? value.source : value }));

export const update = <T extends Table>(record: One<T>, values: Values<T>) =>
  new Action(actionTypes.UPDATE_OBJECT, { bindingId: record.source, fields: fields(record.table, values) });
/** `keepInputs`: what was typed for it serves the next one too. */
export const create = <T extends Table>(table: T, values: Values<T>, options: { readonly keepInputs?: boolean } = {}) =>
  new Action(actionTypes.CREATE_OBJECT, { ...idsOf(table), fields: fields(table, values), ...options });
export const remove = (record: One<Table>) => new Action(actionTypes.DELETE_OBJECT, { bindingId: record.source });

/** Tells people on their phones, which open the screen when they tap it, or without one the app's first. */
export const push = (audience: One<'Users'> | List<'Users'>, title: Phrase, body: Phrase, to?: ScreenKey, ...records: One<Table>[]) =>
  new Action(actionTypes.PUSH_NOTIFICATION, { audience, title, body, screenId: to && screens[to][0], ...paramsOf(records) });

/** Puts a value into an input of this name. */
export const fill = (called: string, source: Value | string) => new Action(actionTypes.SET_INPUT_VALUE, { inputId: new Local(called), source });

type Custom = typeof customActions;
/** Lets the server do it, and waits for its answer. */
export const run = <K extends keyof Custom>(name: K, inputs: { readonly [I in keyof Custom[K]['inputs']]: Phrase }) => {
  const { id, inputs: ids }: { id: string; inputs: { readonly [input: string]: string } } = customActions[name];
  // In a list each value is a text, and so travels as people see it.
  const source = Object.fromEntries(Object.entries<Phrase>(inputs).map(([input, value]) => [ids[input], [value].flat()]));
  return new Action(actionTypes.CUSTOM, { customActionId: id, source });
};
/** What a custom action that ran earlier in the same list gave back. */
export const result = <K extends keyof Custom, O extends keyof Custom[K]['outputs']>(name: K, key: O) => {
  const { id, outputs } = customActions[name];
  return { dataType: outputs[key as never], source: { type: sourceTypes.CUSTOM_ACTION, dataType: outputs[key as never], customActionId: id, key } } as Value<
    Custom[K]['outputs'][O] & DataType
  >;
};
