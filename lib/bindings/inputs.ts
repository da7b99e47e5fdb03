import { getFinalValue, getValue, isPending } from '../data/formInputs.ts';
import { getBindingsList, inputIdOf } from '../data/standpoint.ts';
import { type BindingSource, dataTypes, selectorTypes, sourceTypes, type Value } from '../definition/binding.ts';
import type { Context } from './context.ts';
import { getSources } from './sources.ts';

/**
 * The id under which the value of an input is kept. One inside list rows has a value in each of them. Those of forms and library components are
 * named without their rows: the nearest is meant.
 */
export function getInputId(objectId: BindingSource['objectId'], context: Context): string {
  const { row, route, read } = context;
  if (typeof objectId !== 'string') return [...getBindingsList(row).slice(0, (objectId ?? []).length - 1), objectId?.at(-1)].join('.');
  const id = inputIdOf(context, objectId);
  return !row || read(state => getValue(state, route.key, id)) !== undefined ? id : getInputId(objectId, { ...context, row: row.outer });
}

export const getInputValue = (inputId: string, { read, route, isAction }: Context): unknown =>
  read(state => (isAction ? getFinalValue : getValue)(state, route.key, inputId));

/** What a source takes from an input. Phones put a blank behind each word that they suggest: only in a password blanks at the ends are meant. */
export function getTypedValue({ objectId, dataType }: Pick<BindingSource, 'objectId' | 'dataType'>, context: Context): unknown {
  const value = getInputValue(getInputId(objectId, context), context);
  // From a place of which only the name is there nothing can be measured yet.
  if (isPending(value) && 'fullAddress' in (value as object)) return undefined;
  return typeof value === 'string' && dataType !== dataTypes.PASSWORD ? value.trim() : value;
}

/** The input, or the select that picks the record, which a source reads. */
export const getInputOf = ({ type, objectId, selector }: BindingSource): BindingSource['objectId'] =>
  type === sourceTypes.INPUT ? objectId : selector?.type === selectorTypes.SELECT_VALUE ? selector.selectObjectId : undefined;

/** Whether a value waits for something that the user hasn't typed or picked. */
export const isUnanswered = (value: Value, context: Context): boolean =>
  getSources(value).some(source => {
    const objectId = getInputOf(source);
    return objectId !== undefined && (getTypedValue({ objectId }, context) ?? '') === '';
  });
