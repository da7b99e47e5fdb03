import type { ActionContext } from '../../actions/context.ts';
import { executeAction } from '../../actions/executeAction.ts';
import type { PickedFile } from '../../data/files.ts';
import { type ActionItem, actionTypes, type FieldValue } from '../../definition/action.ts';
import { type Binding, type BindingSource, type ImageBinding, selectorTypes, sourceTypes, type Value } from '../../definition/binding.ts';
import type { AutosaveInput } from '../../definition/library.ts';
import type { ManifestProp } from '../../definition/manifest.ts';
import { upload } from './upload.ts';

/** Writes each new value at once to where the old one came from. */
export function saveTo(binding: Binding | ImageBinding, { type }: ManifestProp, context: ActionContext): AutosaveInput['onChange'] {
  const source = (('binding' in binding && binding.binding) || (binding as Binding)).source as BindingSource;
  const isFile = type === 'file' || type === 'image';
  const save = async (value: Omit<FieldValue, 'fieldId'>) => {
    const action = getAutosaveAction(type, source, value);
    if (!action) {
      console.warn(`ERROR: Could not update ${isFile ? 'file' : 'autosave value'}`);
      return 'failed';
    }
    const outcome = await executeAction({ actions: [action] }, context);
    context.setDirty();
    return outcome;
  };
  if (!isFile) return value => save({ source: value as Value });
  return async picked => {
    const stored = await upload(picked as PickedFile, type, context.services);
    return stored ? save({ source: stored.url, fileName: stored.filename, size: stored.size }) : 'failed';
  };
}

/** Nothing for a value that comes from nowhere to write to. */
export function getAutosaveAction(type: ManifestProp['type'], source: BindingSource | undefined, value: Omit<FieldValue, 'fieldId'>): ActionItem | undefined {
  if (type === 'boolean' && source?.type === sourceTypes.AUTOSAVE) {
    const relation = source.source;
    const actionType = value.source ? actionTypes.CREATE_ASSOCIATION : actionTypes.DELETE_ASSOCIATION;
    return synthetic(actionType, { fieldId: relation?.fieldId, object1: relation?.source, object2: source.value });
  }
  const record = recordOf(source?.source);
  return source?.fieldId && record ? synthetic(actionTypes.UPDATE_OBJECT, { bindingId: record, fields: [{ fieldId: source.fieldId, ...value }] }) : undefined;
}

const synthetic = (actionType: string, options: ActionItem['options']): ActionItem => ({ id: 'syntheticAction', actionType, options });

/** A record that a relation of the signed-in user leads to is written as what that relation leads to. */
function recordOf(record?: BindingSource): BindingSource | undefined {
  const relation = record?.source;
  const isOwn = relation?.type === sourceTypes.BELONGS_TO && relation.dataType === 'object' && relation.selector?.type === selectorTypes.CURRENT_USER;
  return isOwn && relation.source?.type === sourceTypes.DATA ? relation : record;
}
