import { use, useEffect } from 'react';
import { setDefaultValue } from '../../data/formInputs.ts';
import { inputIdOf, type Standpoint } from '../../data/standpoint.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { StandpointContext } from '../contexts.ts';
import { useStore } from '../useStore.ts';
import type { Slot } from './wire.ts';

/** Where a value that is edited in a component is kept: its route, and its id among the typed ones. */
export const addressOf = ({ id }: ObjectDefinition, { path }: Slot, standpoint: Standpoint) =>
  [standpoint.route.key, inputIdOf(standpoint, [id, ...path].join('.'))] as const;

/** A value is what it is bound to until the user has changed it. */
export function useInitialValues(object: ObjectDefinition, slots: readonly Slot[], props: { readonly [name: string]: any }) {
  const standpoint = use(StandpointContext);
  const { dispatch } = useStore();
  useEffect(() => {
    for (const slot of slots) {
      if (slot.kind !== 'formValue') continue;
      const { initial } = slot.path.reduce((found, name) => found[name], props);
      dispatch(setDefaultValue(...addressOf(object, slot, standpoint), initial));
    }
  }, [object, slots, props, standpoint, dispatch]);
}
