import { use, useEffect, useMemo, useRef } from 'react';
import type { Context } from '../../bindings/context.ts';
import { getInputValue } from '../../bindings/inputs.ts';
import { changeValue, getValue, setDefaultValue } from '../../data/formInputs.ts';
import { inputIdOf } from '../../data/standpoint.ts';
import { StandpointContext } from '../contexts.ts';
import { useStore } from '../useStore.ts';

/** What stands in an input object: the typed value, else its default. */
export const getOwnValue = (objectId: string, context: Context) => getInputValue(inputIdOf(context, objectId), context);

/** Writes what an input holds. */
export function useInput(objectId: string) {
  const standpoint = use(StandpointContext);
  const { dispatch } = useStore();
  return useMemo(() => {
    const at = [standpoint.route.key, inputIdOf(standpoint, objectId)] as const;
    return { at, change: (value: unknown) => void dispatch(changeValue(...at, value)) };
  }, [standpoint, objectId, dispatch]);
}

/** Sets what an input holds until the user changes it. The default may arrive late. A random default is set only once: it would be another number each time. */
export function useDefault(objectId: string, value: unknown, isRandom = false) {
  const { at } = useInput(objectId);
  const { dispatch, getState } = useStore();
  const told = useRef<unknown>(undefined);
  useEffect(() => {
    if (value === told.current || (isRandom && getValue(getState(), ...at) !== undefined)) return;
    told.current = value;
    dispatch(setDefaultValue(...at, value));
  }, [dispatch, getState, at, value, isRandom]);
}
