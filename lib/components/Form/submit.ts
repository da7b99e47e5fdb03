import type { ActionContext } from '../../actions/context.ts';
import { executeAction } from '../../actions/executeAction.ts';
import type { Context } from '../../bindings/context.ts';
import { getActionSourceValue } from '../../bindings/evaluate.ts';
import { changeValue, getValue, resetValue } from '../../data/formInputs.ts';
import { inputIdOf, type Standpoint } from '../../data/place.ts';
import type { DataRecord } from '../../data/state.ts';
import { messageOf } from '../../data/toasts.ts';
import { type ActionItem, actionTypes, authTypes, type FieldValue } from '../../definition/action.ts';
import { dataTypes, selectorTypes, sourceTypes } from '../../definition/binding.ts';
import { type FormObject, fieldInputId, fieldKey, triggerOf } from './fields.ts';
import { loadRecords } from './hidden.ts';
import { type FormError, isMissing, type Values, validate } from './validate.ts';

/** Saves what was typed, then runs the submit button's own actions. With errors, nothing is saved. */
export async function submit(form: FormObject, record: DataRecord | undefined, context: ActionContext): Promise<readonly FormError[]> {
  const { fields, hiddenFields = [], reference, submitButton } = form.attributes;
  const { dispatch, getState } = context.services.getStore();
  const evaluation: Context = { ...context, read: select => select(getState()), isAction: true };

  const typed = typedSources(form, context);
  const typedValues = resolve(typed, evaluation);
  // A record's password stays as it is until another one is typed.
  if (record) for (const { fieldId, type } of fields) if (type === 'password' && isMissing(typedValues[fieldId]?.value)) delete typedValues[fieldId];
  const errors = await validate(form, typedValues, record, context.services);
  if (errors.length) return errors;

  const hidden = hiddenFields.map(({ fieldId, value }) => ({ fieldId, source: value }));
  try {
    for (const { source } of hidden) await loadRecords(source, evaluation);
  } catch (error) {
    return [{ id: form.id, message: messageOf(error) || 'Action Cannot Be Completed' }];
  }
  const values = { ...resolve(hidden, evaluation), ...typedValues };

  const save = saveAction(form, record, context);
  // Kept beside the values until the submit succeeds, so that a second try, even after a restart, makes no second record.
  const keyInput = [context.route.key, inputIdOf(context, save.id)] as const;
  const earlierKey = getValue(getState(), ...keyInput) as string | undefined;
  const idempotencyKey = earlierKey ?? `${Date.now()}-${Math.random().toString(36).slice(2)}`;
  dispatch(changeValue(...keyInput, idempotencyKey));

  const following = triggerOf(form, submitButton).actions ?? [];
  const actions = earlierKey && reference === 'new' ? [save, correctAction(form, [...hidden, ...typed]), ...following] : [save, ...following];
  const outcome = await executeAction({ actions }, { ...context, idempotencyKey }, { [save.id]: reference === 'login' ? values : { fields: values } });
  if (outcome !== 'failed') dispatch(resetValue(...keyInput));
  return [];
}

const typedSources = (form: FormObject, place: Standpoint): readonly FieldValue[] =>
  form.attributes.fields.map(field => ({
    fieldId: field.fieldId,
    source: { type: sourceTypes.INPUT, objectId: fieldInputId(form, field, place), dataType: typeof field.type === 'string' ? field.type : undefined },
  }));

const resolve = (sources: readonly FieldValue[], context: Context): { [fieldId: string]: Values[string] } =>
  Object.fromEntries(sources.map(({ fieldId, source }) => [fieldId, getActionSourceValue(source, context)]));

/** What the form itself does. The executor is handed its values. */
function saveAction(form: FormObject, record: DataRecord | undefined, { services }: ActionContext): ActionItem {
  const { reference, collection, fields, submitButton } = form.attributes;
  const { errorMessage } = submitButton;
  const action = (actionType: string, options?: object) => ({ id: fieldKey(form, 'submit'), actionType, options: { ...collection, fields: [], ...options } });
  if (reference === 'new') return action(actionTypes.CREATE_OBJECT);
  if (reference === 'signup') return action(actionTypes.SIGNUP, { errorMessage });
  if (reference !== 'login') return action(actionTypes.UPDATE_OBJECT, { objectId: record?.id });

  const authType = [authTypes.EMAIL, authTypes.USERNAME].find(name => fields.some(({ fieldId }) => fieldId === name));
  if (!authType) services.device.alert('Error', 'Please add a username or email field to your form');
  return action(actionTypes.AUTHENTICATE, { authType, errorMessage });
}

/** An earlier try may have made the record after all, as it was typed then. */
function correctAction(form: FormObject, fields: readonly FieldValue[]): ActionItem {
  const { collection } = form.attributes;
  const bindingId = { type: sourceTypes.DATA, dataType: dataTypes.OBJECT, ...collection, selector: { type: selectorTypes.CREATED_OBJECT } };
  return { id: fieldKey(form, 'correct'), actionType: actionTypes.UPDATE_OBJECT, options: { bindingId, fields } };
}
