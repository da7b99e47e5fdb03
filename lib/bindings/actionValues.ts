import { type ActionItem, actionTypes, type FieldValue } from '../definition/action.ts';
import { dataTypes, sourceTypes, type Value } from '../definition/binding.ts';
import { getActionSources } from './actionSources.ts';
import type { Context } from './context.ts';
import { getBindingValue } from './evaluate.ts';
import { idOf } from './fields.ts';
import { parseStringToNumber } from './formulas.ts';
import { getInputId } from './inputs.ts';
import { getBindingDataType, getSources, isSource } from './sources.ts';

/** One value that an action writes or sends: a record as its id, a list as those of its records. */
export function getActionSourceValue(source: Value, context: Context): { readonly inputId?: string; readonly value: unknown } {
  const value = reduce(getBindingValue(source, context, true), getBindingDataType(source));
  if (!isSource(source)) return { value };
  const inputId = source.type === sourceTypes.INPUT ? getInputId(source.objectId, context) : undefined;
  return { inputId, value: source.dataType === dataTypes.NUMBER ? parseStringToNumber(value) : value };
}

const whole: readonly string[] = [dataTypes.FILE, dataTypes.IMAGE, dataTypes.LOCATION];
function reduce(value: unknown, dataType: string) {
  if (Array.isArray(value)) return value.map(idOf);
  return !value || typeof value !== 'object' || whole.includes(dataType) ? value : idOf(value);
}

/** The inputs that an action reads. Dates are picked, not typed: nobody has to wait for them. */
export const getInputs = (action: ActionItem, context: Context): readonly string[] =>
  getActionSources(action)
    .flatMap(([, value]) => getSources(value))
    .filter(({ type, dataType }) => type === sourceTypes.INPUT && dataType !== dataTypes.DATE)
    .map(({ objectId }) => getInputId(objectId, context));

/** What an action writes and sends, in the shape of its options, and the inputs that it reads. */
export function getSingleActionDependencies(action: ActionItem, context: Context): readonly [values: ResolvedValues, inputIds: readonly string[]] {
  const values: { [name: string]: any } = {};
  for (const [path, source] of getActionSources(action)) {
    const parent = path.slice(0, -1).reduce((found, name) => (found[name] ??= {}), values);
    parent[path.at(-1)!] = getActionSourceValue(source, context);
  }
  if (action.actionType === actionTypes.UPDATE_OBJECT)
    for (const { fieldId, fileName } of (action.options?.fields ?? []) as readonly FieldValue[])
      if (fileName) values.fields[fieldId] = { ...values.fields[fieldId], value: { url: values.fields[fieldId].value, filename: fileName } };
  return [values, getInputs(action, context)];
}
type ResolvedValues = { readonly [name: string]: any };
