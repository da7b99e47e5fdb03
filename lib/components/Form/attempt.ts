import { createKey } from '../../actions/attempts.ts';
import { createRequestObject } from '../../actions/writeRecords.ts';
import type { Context } from '../../bindings/context.ts';
import { equal } from '../../data/equal.ts';
import { changeValue, getValue } from '../../data/formInputs.ts';
import { isOpen } from '../../data/routes.ts';
import { inputIdOf } from '../../data/standpoint.ts';
import type { DataRecord } from '../../data/state.ts';
import { type FormObject, fieldKey, type Values } from './fields.ts';

/**
 * The input id under which the key of a submit is kept that hasn't ended well yet. It lies beside the typed values: even after a restart a
 * second try makes no second record. A sign-up with another address is one for another account.
 */
export function attemptId(form: FormObject, context: Context) {
  const idOf = (name: string) => inputIdOf(context, fieldKey(form, name));
  const address = form.attributes.reference === 'signup' ? context.read(state => String(getValue(state, context.route.key, idOf('email')))) : '';
  return idOf(`submit${address.toLowerCase()}`);
}

/** The key of the attempt under way, else of a new one. Whoever has left the form may be trying the next one by now. */
export function takeKey(form: FormObject, context: Context): { readonly key: string; readonly isSecondTry: boolean } {
  const { route, services } = context;
  const { dispatch, getState } = services.getStore();
  const id = attemptId(form, context);
  const isHere = isOpen(getState().routes, route);
  const earlier = isHere ? (getValue(getState(), route.key, id) as string | undefined) : undefined;
  const key = earlier ?? createKey();
  if (isHere && !earlier) dispatch(changeValue(route.key, id, key));
  return { key, isSecondTry: earlier !== undefined };
}

/** Whether a record holds these values, as far as it tells. */
export const isAlike = (record: DataRecord, values: Values) =>
  Object.entries(createRequestObject(values)).every(([fieldId, value]) => !(fieldId in record) || equal(record[fieldId] ?? null, value));
