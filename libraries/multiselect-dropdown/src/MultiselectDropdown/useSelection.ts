import { useRef, useState } from 'react';
import type { Action } from '../../../../lib/definition/library.ts';

interface Item {
  readonly id: string | number;
  readonly selectedAction?: Action | null;
}
/** "waiting": its action hasn't ended yet. */
type Marks = { readonly [id: string]: 'waiting' | 'selected' };

/** Each entry that becomes selected has its action run, one after the other. One whose action wasn't done isn't selected. */
export function useSelection() {
  const [marks, setMarks] = useState<Marks>({});
  const queue = useRef(Promise.resolve());
  const mark = (id: Item['id'], as?: Marks[string]) => setMarks(({ [id]: _, ...others }) => (as ? { ...others, [id]: as } : others));

  const select = ({ id, selectedAction }: Item) => {
    mark(id, 'waiting');
    queue.current = queue.current.then(async () => {
      const outcome = await selectedAction?.();
      mark(id, outcome === 'failed' || outcome === 'skipped' ? undefined : 'selected');
    });
  };
  const toggle = (item: Item) => {
    if (!marks[item.id]) select(item);
    else if (marks[item.id] === 'selected') mark(item.id);
  };
  return { marks, select, toggle };
}
