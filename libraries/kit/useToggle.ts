import { useEffect, useState } from 'react';
import type { Action, AutosaveInput } from '../../lib/definition/library.ts';
import { isUndone } from './changes.ts';
import { useChanges } from './useChanges.ts';

export interface ToggleProps {
  /** Where the state is kept. Without it the toggle keeps its own. */
  readonly input?: AutosaveInput<boolean>;
  readonly activeActions?: Action | null;
  readonly inactiveActions?: Action | null;
}

/** Whoever aims at a row sees after this long that it has moved. */
const SEEN = 500;
/** When a row last left its list at a tick. Those below it move up, and a finger on its way to one of them would tick its neighbour. */
let moved = 0;

export function useToggle({ input, activeActions, inactiveActions }: ToggleProps) {
  const [own, setOwn] = useState(false);
  const { shown, latest, change } = useChanges(input ? Boolean(input.value) : own);
  const keepsOwn = !input;
  useEffect(
    () => () => {
      if (keepsOwn && latest()) moved = Date.now();
    },
    [keepsOwn, latest],
  );
  const flip = () => {
    if (Date.now() - moved < SEEN) return;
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
