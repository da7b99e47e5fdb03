import type { ActionContext } from '../../actions/context.ts';
import { executeAction } from '../../actions/executeAction.ts';
import type { Context } from '../../bindings/context.ts';
import { getFormInputs, resetValue } from '../../data/formInputs.ts';
import { tableKeyOf } from '../../data/heldRecords.ts';
import type { DataRecord, Id } from '../../data/state.ts';
import { type ActionItem, type ActionTrigger, actionTypes, authTypes } from '../../definition/action.ts';
import type { Outcome } from '../../definition/outcome.ts';
import { attemptId, isAlike, takeKey } from './attempt.ts';
import { type FormObject, fieldKey, type Values } from './fields.ts';

/** What the form itself does. The executor is handed its values. */
const actionOf = (form: FormObject, actionType: string, options?: object): ActionItem => ({
  id: fieldKey(form, 'submit'),
  actionType,
  options: { ...form.attributes.collection, fields: [], ...options },
});

const write = (action: ActionItem, fields: Values, context: ActionContext) => executeAction({ actions: [action] }, context, { [action.id]: { fields } });

/**
 * Makes one record, also when the reply to an earlier try was lost: with the same key, the server answers with the record of that try.
 * If the user hasn't seen that record yet, changed values correct it. If they have, the form holds the next record.
 */
export async function create(
  form: FormObject,
  values: Values,
  context: ActionContext & { readonly createdObjects: { readonly [key: string]: Id } },
  evaluation: Context,
): Promise<Outcome> {
  const { datasourceId, tableId } = form.attributes.collection;
  const getTable = () => evaluation.read(state => state.data.tables[tableKeyOf({ tableId })]) ?? {};
  const before = getTable();
  const { key, isSecondTry } = takeKey(form, evaluation);
  const typed = { ...evaluation.read(state => getFormInputs(state, context.route.key)), [attemptId(form, evaluation)]: key };
  // What was typed serves the actions that follow.
  const outcome = await write(actionOf(form, actionTypes.CREATE_OBJECT, { keepInputs: true }), values, { ...context, idempotencyKey: key, typed });
  const made = getTable()[context.createdObjects[`${datasourceId}.${tableId}`]!];
  if (!isSecondTry || outcome === 'failed' || !made || isAlike(made, values)) return outcome;
  if (!(made.id in before)) return write(actionOf(form, actionTypes.UPDATE_OBJECT, { objectId: made.id }), values, context);
  context.services.getStore().dispatch(resetValue(context.route.key, attemptId(form, evaluation)));
  return create(form, values, context, evaluation);
}

export const update = async (form: FormObject, values: Values, record: DataRecord | undefined, context: ActionContext): Promise<Outcome> =>
  Object.keys(values).length ? write(actionOf(form, actionTypes.UPDATE_OBJECT, { objectId: record?.id }), values, context) : 'skipped';

/** Signs in or up, and goes on from there. */
export function enter(form: FormObject, values: Values, { actions = [] }: ActionTrigger, context: ActionContext): Promise<Outcome> {
  const { reference, fields, submitButton } = form.attributes;
  const { errorMessage } = submitButton;
  const run = (action: ActionItem, given: Values | { readonly fields: Values }) =>
    executeAction({ actions: [action, ...actions] }, context, { [action.id]: given });
  if (reference === 'signup') return run(actionOf(form, actionTypes.SIGNUP, { errorMessage }), { fields: values });

  const authType = [authTypes.EMAIL, authTypes.USERNAME].find(name => fields.some(({ fieldId }) => fieldId === name));
  if (!authType) context.services.device.alert('Error', 'Please add a username or email field to your form');
  return run(actionOf(form, actionTypes.AUTHENTICATE, { authType, errorMessage }), values);
}
