import { useState } from 'react';
import { Keyboard } from 'react-native';
import { getValue } from '../../data/formInputs.ts';
import { getCurrentLocation } from '../../data/location.ts';
import type { Place } from '../../data/state.ts';
import { DEVICE_LOCATION_UNAVAILABLE, triggerToast } from '../../data/toasts.ts';
import { useInput } from '../Input/value.ts';
import { useServices, useStore } from '../useStore.ts';
import { fetchPlaceDetails, newToken, type Suggestion } from './places.ts';
import { useSuggestions } from './suggestions.ts';

/** From the first letter to the place that is meant: what happens as somebody types, chooses or clears. */
export function useChoice(objectId: string, place?: Place) {
  const { getApp, getBaseAPIURL } = useServices();
  const { dispatch, getState } = useStore();
  const { at, change } = useInput(objectId);
  const [typed, setTyped] = useState('');
  const [isOpen, setOpen] = useState(false);
  const [choosing, setChoosing] = useState(false);
  // One token for the searches and the choice that ends them.
  const [token, setToken] = useState(newToken);
  const { search, clear: forget, ...suggestions } = useSuggestions(token);

  const close = () => {
    setTyped('');
    setOpen(false);
    forget();
  };
  const finish = (chosen?: Place) => {
    change(chosen || null);
    close();
    Keyboard.dismiss();
  };
  const type = (next: string) => {
    setTyped(next);
    setOpen(true);
    if (place) change(null);
    if (next.trim()) search(next.trim(), place ? 0 : undefined);
    else forget();
  };
  const choose = async ({ id, primaryText }: Suggestion) => {
    // A form waits for the rest of it before it saves.
    const chosen = { fullAddress: primaryText, _pending: true };
    change(chosen);
    setChoosing(true);
    // Once the place has come, the user may be typing in the next field.
    Keyboard.dismiss();
    const details = await fetchPlaceDetails(getBaseAPIURL(), getApp().id, token, id);
    setChoosing(false);
    // Something else has been typed meanwhile.
    if (getValue(getState(), ...at) !== chosen) return;
    if (details) setToken(newToken);
    change(details || null);
    close();
  };
  const chooseHere = () => {
    const { deviceLocation, error } = getCurrentLocation(getState());
    const here = error?.code === undefined ? deviceLocation : undefined;
    if (!here) dispatch(triggerToast(DEVICE_LOCATION_UNAVAILABLE));
    finish(here);
  };
  return {
    ...suggestions,
    loading: choosing || suggestions.loading,
    typed,
    isOpen,
    open: () => setOpen(!place),
    close,
    type,
    choose,
    chooseHere,
    clear: () => finish(),
  };
}
