import { type ActionItem, actionTypes, type FieldValue } from '../../definition/action.ts';
import { type BindingSource, selectorTypes, sourceTypes } from '../../definition/binding.ts';

type Written = Omit<FieldValue, 'fieldId'>;

/** The action that writes a new value to the field or relation from which the old value came. None when the value comes from neither. */
export function getAutosaveAction(source: BindingSource | undefined, value: Written): ActionItem | undefined {
  if (source?.type === sourceTypes.AUTOSAVE) {
    const relation = source.source;
    const actionType = value.source ? actionTypes.CREATE_ASSOCIATION : actionTypes.DELETE_ASSOCIATION;
    return synthetic(actionType, { fieldId: relation?.fieldId, object1: relation?.source, object2: source.value });
  }
  const record = recordOf(source?.source);
  return source?.fieldId && record ? synthetic(actionTypes.UPDATE_OBJECT, { bindingId: record, fields: [{ fieldId: source.fieldId, ...value }] }) : undefined;
}

const synthetic = (actionType: string, options: ActionItem['options']): ActionItem => ({ id: 'syntheticAction', actionType, options });

/** A record that belongs to the signed-in user's own record is named by that relation. */
function recordOf(record?: BindingSource): BindingSource | undefined {
  const relation = record?.source;
  const isOwn = relation?.type === sourceTypes.BELONGS_TO && relation.dataType === 'object' && relation.selector?.type === selectorTypes.CURRENT_USER;
  return isOwn && relation.source?.type === sourceTypes.DATA ? relation : record;
}
