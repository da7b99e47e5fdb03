import { useEffect, useEffectEvent } from 'react';
import { DEBOUNCE_TIME } from '../../data/formInputs.ts';

const waiting = new Set<() => void>();

/** Writes all typed text to the store at once, where it would arrive a moment after the last key. For whatever reads inputs right after a tap. */
export const writeTyped = () => {
  for (const write of [...waiting]) write();
};

/** Writes what was typed once the typing pauses, and at the latest when the field goes away. Gives the function that writes at once. */
export function useTyped(typed: string, stored: string, change: (typed: string) => void) {
  const write = useEffectEvent(() => {
    if (typed !== stored) change(typed);
  });
  useEffect(() => {
    if (typed === stored) return;
    const timer = setTimeout(write, DEBOUNCE_TIME);
    return () => clearTimeout(timer);
  }, [typed, stored]);
  useEffect(() => {
    waiting.add(write);
    return () => {
      waiting.delete(write);
      write();
    };
  }, []);
  return write;
}
