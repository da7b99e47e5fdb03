import { useEffect, useState } from 'react';
import { createChanges } from './changes.ts';

/** The value to show, and the way to change it. */
export function useChanges<T>(stored: T) {
  const [shown, show] = useState<T>();
  const [changes] = useState(() => createChanges(stored, show));
  useEffect(() => changes.follow(stored), [changes, stored]);
  return { shown: shown ?? stored, latest: changes.latest, change: changes.make };
}
