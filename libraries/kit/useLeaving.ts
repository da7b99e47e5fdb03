import { useEffect, useRef } from 'react';

/** Whoever aims at a row sees after this long that it has moved. */
const SEEN = 500;
let moved = 0;

/** For a row that may leave its list at a tick. Those below it move up, and a finger on its way to one of them would tick its neighbour. */
export function useLeaving(isTicked: () => boolean) {
  const latest = useRef(isTicked);
  useEffect(() => void (latest.current = isTicked));
  useEffect(
    () => () => {
      if (latest.current()) moved = Date.now();
    },
    [],
  );
}

export const haveRowsMoved = () => Date.now() - moved < SEEN;
