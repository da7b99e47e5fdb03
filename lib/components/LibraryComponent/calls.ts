import { useMemo } from 'react';
import type { ActionContext } from '../../actions/context.ts';
import { executeAction, hasChange } from '../../actions/executeAction.ts';
import { earlierWork, executeTap } from '../../actions/tap.ts';
import type { PickedFile } from '../../data/files.ts';
import { changeValue } from '../../data/formInputs.ts';
import { type ActionTrigger, actionTypes, type FieldValue } from '../../definition/action.ts';
import type { Value } from '../../definition/binding.ts';
import type { Action, AutosaveInput, FormValue } from '../../definition/library.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { useActionContext } from '../contexts.ts';
import { dismissKeyboard } from '../keyboard.ts';
import { getAutosaveAction } from './autosave.ts';
import { addressOf } from './formValues.ts';
import { upload } from './upload.ts';
import type { Item, Slot } from './wire.ts';

/** What a component is given to call, by itself or beside a value. None of it ever fails. */
export function useCalls(object: ObjectDefinition) {
  const context = useActionContext();
  return useMemo(() => {
    const calls: { readonly [kind in Slot['kind']]: (slot: Slot, value: any, at: ActionContext) => unknown } = {
      action: ({ given }, _, at) => run(object.actions?.[given?.actionId], at),
      autosaveInput: (slot, value, at) => ({ ...(slot.prop!.type === 'file' ? value : { value }), onChange: save(slot, at) }),
      formValue: (slot, value, at) => ({ ...value, onChange: keep(object, slot, at) }),
    };
    return (slot: Slot, value: unknown, item?: Item) => calls[slot.kind](slot, value, item ? within(item, object, slot, context) : context);
  }, [object, context]);
}

/** A record's actions work on that record, also when the list has changed since. */
const within = ({ id, _meta }: Item, { id: objectId, attributes }: ObjectDefinition, { list }: Slot, context: ActionContext): ActionContext => ({
  ...context,
  row: { listIds: [attributes![list!].id, objectId], datasourceId: _meta?.datasourceId, tableId: _meta?.tableId ?? '', id, outer: context.row },
});

function run(trigger: ActionTrigger | undefined, context: ActionContext): Action {
  // Nothing was asked for, so nothing is left undone.
  if (!trigger?.actions?.length) return async () => 'done';
  const tap = async (...args: readonly unknown[]) => {
    const outcome = await executeTap([trigger], { ...context, getActionArguments: index => args[index] });
    dismissKeyboard([trigger], context);
    return outcome;
  };
  return Object.assign(tap, { changes: hasChange(trigger) });
}

const isFile = ({ prop }: Slot) => prop!.type === 'file' || prop!.type === 'image';

/** Writes each new value at once to the field from which the old value came. The next value doesn't wait until the screen has fetched its records again. */
function save(slot: Slot, context: ActionContext): AutosaveInput['onChange'] {
  const { source } = slot.given.binding ?? slot.given;
  const write = async (value: Omit<FieldValue, 'fieldId'>) => {
    const action = getAutosaveAction(source, value);
    if (!action) {
      console.warn(`ERROR: Could not update ${isFile(slot) ? 'file' : 'autosave value'}`);
      return 'failed';
    }
    if (action.actionType !== actionTypes.UPDATE_OBJECT) await earlierWork(context.route);
    const outcome = await executeAction({ actions: [action] }, context);
    void context.setDirty();
    return outcome;
  };
  if (!isFile(slot)) return async value => write({ source: value as Value });
  return async picked => {
    const stored = await upload(picked as PickedFile, slot.prop!.type, context.services);
    return stored ? write({ source: stored.url, fileName: stored.filename, size: stored.size }) : 'failed';
  };
}

/** Keeps each new value among the typed ones, where the screen's actions find it. */
function keep(object: ObjectDefinition, slot: Slot, context: ActionContext): FormValue['onChange'] {
  const { dispatch } = context.services.getStore();
  const change = async (value: unknown) => dispatch(changeValue(...addressOf(object, slot, context), value));
  if (!isFile(slot)) return change;
  return async picked => {
    const stored = await upload(picked as PickedFile, slot.prop!.type, context.services);
    if (stored) await change({ ...stored, uri: stored.url, key: stored.url });
  };
}
