import { useEffect, useRef, useState } from 'react';
import { DEBOUNCE_TIME } from '../../data/formInputs.ts';
import { getCurrentLocation } from '../../data/location.ts';
import { useServices, useStore } from '../useStore.ts';
import { fetchAutocompleteResults, type Suggestion } from './places.ts';

interface Suggestions {
  readonly loading: boolean;
  /** Nothing before the first search. */
  readonly places?: readonly Suggestion[];
  readonly error?: string;
}
const none: Suggestions = { loading: false };

/** What the server suggests for a text. Only the newest search counts. */
export function useSuggestions(token: string) {
  const { getBaseAPIURL, getApp } = useServices();
  const { getState } = useStore();
  const [suggestions, set] = useState(none);
  const newest = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const stop = () => {
    newest.current++;
    clearTimeout(timer.current);
  };
  const search = (text: string, wait = DEBOUNCE_TIME) => {
    stop();
    const turn = newest.current;
    timer.current = setTimeout(async () => {
      set(before => ({ ...before, loading: true }));
      const { coordinates } = getCurrentLocation(getState()).deviceLocation ?? {};
      const found = await fetchAutocompleteResults(getBaseAPIURL(), getApp().id, token, text, coordinates);
      if (turn === newest.current) set({ loading: false, ...found });
    }, wait);
  };
  const clear = () => {
    stop();
    set(none);
  };
  useEffect(() => stop, []);
  return { ...suggestions, search, clear };
}
