import { useState } from 'react';
import type { Action, AutosaveInput } from '../../lib/definition/library.ts';
import { isUndone } from './changes.ts';
import { useChanges } from './useChanges.ts';

export interface ToggleProps {
  /** Where the state is kept. Without it the toggle keeps its own. */
  readonly input?: AutosaveInput<boolean>;
  readonly activeActions?: Action | null;
  readonly inactiveActions?: Action | null;
}

export function useToggle({ input, activeActions, inactiveActions }: ToggleProps) {
  const [own, setOwn] = useState(false);
  const { shown, latest, change } = useChanges(input ? Boolean(input.value) : own);
  const flip = () => {
    const on = !latest();
    change(on, async () => {
      const saved = input ? await input.onChange(on) : 'done';
      if (isUndone(saved)) return saved;
      const ran = (await (on ? activeActions : inactiveActions)?.()) ?? 'done';
      // What is saved stays so, whatever else could not be done.
      if (input) return saved;
      if (!isUndone(ran)) setOwn(on);
      return ran;
    });
  };
  return { on: shown, flip };
}
