import type { ActionContext } from '../../actions/context.ts';
import { executeAction } from '../../actions/executeAction.ts';
import { awaitPicked } from '../../actions/known.ts';
import { loadRecords } from '../../actions/loadRecords.ts';
import { getActionSourceValue } from '../../bindings/actionValues.ts';
import type { Context } from '../../bindings/context.ts';
import { isBinding, isSource } from '../../bindings/sources.ts';
import { getCurrentUserId } from '../../data/authSlice.ts';
import { equal } from '../../data/equal.ts';
import { emptyUsed, getFormInputs } from '../../data/formInputs.ts';
import { isOpen } from '../../data/routes.ts';
import type { DataRecord } from '../../data/state.ts';
import { messageOf, removeToast } from '../../data/toasts.ts';
import type { FormAttributes, HiddenFieldDefinition } from '../../definition/form.ts';
import { attemptId, takeKey } from './attempt.ts';
import { type FormObject, fieldInputId, triggerOf, type Values, valuesIn } from './fields.ts';
import { create, enter, update } from './save.ts';
import { type FormError, isUnfilled, validate } from './validate.ts';

/** The record would only get back what it had when the form asked for it. Others may have changed that meanwhile. */
function isGivenBack({ fieldId, value }: HiddenFieldDefinition, reference: FormAttributes['reference']) {
  const source = isBinding(value) ? value.source : value;
  return isSource(source) && source.fieldId === fieldId && equal(source.source, reference);
}

/** Saves what was typed, then runs the submit button's own actions. With errors, nothing is saved. */
export async function submit(form: FormObject, record: DataRecord | undefined, context: ActionContext): Promise<readonly FormError[]> {
  const { fields, reference, submitButton } = form.attributes;
  const hiddenFields = (form.attributes.hiddenFields ?? []).filter(field => !isGivenBack(field, reference));
  const { dispatch, getState } = context.services.getStore();
  const pressed = getState();
  const isHere = () => isOpen(getState().routes, context.route);
  const inputs = fields.map(field => fieldInputId(form, field, context));
  const isWhole = await awaitPicked(inputs, context).then(
    () => true,
    () => false,
  );
  // The upload has said why.
  if (!isWhole && isHere()) return [];
  // Whoever leaves before the server has answered takes the inputs away. So this is as it stood when the button was pressed.
  const { formInputs } = isHere() ? getState() : pressed;
  const evaluation: Context = { ...context, read: select => select({ ...getState(), formInputs }), isAction: true };
  const typed = evaluation.read(state => getFormInputs(state, context.route.key));
  // A message about the last try would be taken for the outcome of this one.
  dispatch(removeToast());

  const shown: { [fieldId: string]: Values[string] } = { ...valuesIn(form, evaluation) };
  // A record's password stays as it is until another one is typed.
  if (record) for (const { fieldId, type } of fields) if (type === 'password' && isUnfilled(shown[fieldId]?.value)) delete shown[fieldId];
  // Whoever has left goes without the photo, not without all that they have written. What stood in its place before was to go.
  if (!isWhole) for (const { fieldId, type } of fields) if (type === 'image' || type === 'file') delete shown[fieldId];
  const errors = await validate(form, shown, record, context.services, typed[attemptId(form, evaluation)] !== undefined);
  if (errors.length) return errors;

  try {
    for (const { value } of hiddenFields) await loadRecords(value, evaluation);
  } catch (error) {
    return [{ id: form.id, message: messageOf(error) || 'Action Cannot Be Completed' }];
  }
  const hidden = Object.fromEntries(hiddenFields.map(({ fieldId, value }) => [fieldId, getActionSourceValue(value, evaluation)]));
  const values = { ...hidden, ...shown };
  // What the user left alone belongs to the record: others may have changed it meanwhile.
  if (record) for (const field of fields) if (typed[fieldInputId(form, field, context)] === undefined) delete values[field.fieldId];

  // Somebody else may hold the device by now: nothing is saved in their name.
  const [user, userThen] = [getState(), pressed].map(state => getCurrentUserId(state, form.attributes.collection.datasourceId));
  if (user !== userThen) return [];

  const following = triggerOf(form, submitButton);
  if (reference === 'login' || reference === 'signup') {
    // Whoever has gone back would be signed in without knowing it.
    if (!isHere()) return [];
    const { key } = takeKey(form, evaluation);
    const outcome = await enter(form, values, following, { ...context, idempotencyKey: key });
    if (outcome !== 'failed') dispatch(emptyUsed(context.route, [[attemptId(form, evaluation), key]]));
    return [];
  }

  const run = { ...context, createdObjects: {} };
  const outcome = await (reference === 'new' ? create(form, values, run, evaluation) : update(form, values, record, run));
  if (outcome === 'failed') return [];
  const { key } = takeKey(form, evaluation);
  await executeAction(following, { ...run, isBegun: true, idempotencyKey: key });
  const saved = inputs.map((id): [string, unknown] => [id, typed[id]]);
  dispatch(emptyUsed(context.route, [[attemptId(form, evaluation), key], ...saved]));
  return [];
}
