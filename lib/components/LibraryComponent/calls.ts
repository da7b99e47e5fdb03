import { useMemo } from 'react';
import { Keyboard } from 'react-native';
import type { ActionContext } from '../../actions/context.ts';
import { executeAction, hasLink } from '../../actions/executeAction.ts';
import type { ActionTrigger } from '../../definition/action.ts';
import type { Action } from '../../definition/library.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { useActionContext } from '../place.ts';
import { saveTo } from './autosave.ts';
import { changeFormValue } from './formValues.ts';
import type { Item, Slot } from './wire.ts';

/** What a component is given to call, by itself or beside a value. */
export function useCalls(object: ObjectDefinition) {
  const context = useActionContext();
  return useMemo(() => {
    const kinds: { readonly [kind in Slot['kind']]: (slot: Slot, value: any, at: ActionContext) => unknown } = {
      action: ({ given }, _, at) => run(object.actions?.[given?.actionId], at),
      autosaveInput: ({ given, prop }, value, at) => ({ ...(prop!.type === 'file' ? value : { value }), onChange: saveTo(given, prop!, at) }),
      formValue: (slot, { value, initial }, at) => ({ value, initial, onChange: changeFormValue(object, slot, at) }),
    };
    return (slot: Slot, value: unknown, item?: Item) => kinds[slot.kind](slot, value, item ? within(item, object, slot, context) : context);
  }, [object, context]);
}

/** A record's actions work on that record, also when the list has changed since. */
const within = ({ id, _meta }: Item, { id: objectId, attributes }: ObjectDefinition, { list }: Slot, context: ActionContext): ActionContext => ({
  ...context,
  row: { listIds: [attributes![list!].id, objectId], datasourceId: _meta?.datasourceId, tableId: _meta?.tableId ?? '', id, outer: context.row },
});

const run =
  (trigger: ActionTrigger | undefined, context: ActionContext): Action =>
  async (...args) => {
    if (!trigger) return 'skipped';
    const outcome = await executeAction(trigger, { ...context, getActionArguments: index => args[index] });
    if (hasLink(trigger)) Keyboard.dismiss();
    context.setDirty();
    return outcome;
  };
