import { useEffect, useState } from 'react';
import { onConnected } from '../connection';

/** Which picture couldn't be had. It gets another try when the device has found a network again: a screen may stay open for hours. */
export function useMissing() {
  const [missing, setMissing] = useState<string | number | null>();
  // From the start: a phone tells at once that there is a network, and would ask for a deleted picture without end.
  useEffect(() => onConnected(() => setMissing(undefined)), []);
  return [missing, setMissing] as const;
}
