import { use, useEffect } from 'react';
import { setDefaultValue } from '../../data/formInputs.ts';
import { inputIdOf, type Standpoint } from '../../data/place.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { PlaceContext } from '../place.ts';
import { useStore } from '../store.ts';
import type { Slot } from './wire.ts';

/** Where a value that is edited in a component is kept: its route, and its id among the typed ones. */
export const addressOf = ({ id }: ObjectDefinition, { path }: Slot, place: Standpoint) => [place.route.key, inputIdOf(place, [id, ...path].join('.'))] as const;

/** What a value is bound to stands for it until the user has changed it. */
export function useInitialValues(object: ObjectDefinition, slots: readonly Slot[], props: { readonly [name: string]: any }) {
  const place = use(PlaceContext);
  const { dispatch } = useStore();
  useEffect(() => {
    for (const slot of slots) {
      if (slot.kind !== 'formValue') continue;
      const { initial } = slot.path.reduce((found, name) => found[name], props);
      dispatch(setDefaultValue(...addressOf(object, slot, place), initial));
    }
  }, [object, slots, props, place, dispatch]);
}
