import { useEffectEvent, useLayoutEffect } from 'react';

/** In milliseconds. After this long, whoever aims at a row has seen that it has moved. */
const SEEN = 500;
let moved = 0;

/** For a row that may leave its list at a tick. Those below it move up, and a finger on its way to one of them would tick its neighbour. */
export function useLeaving(isTicked: () => boolean) {
  const leave = useEffectEvent(() => {
    if (isTicked()) moved = Date.now();
  });
  // Noted together with the move: a plain effect may run only after the next tap.
  useLayoutEffect(() => () => leave(), []);
}

export const haveRowsMoved = () => Date.now() - moved < SEEN;
