import type { AlertButton } from './alert.ts';

export interface Alert {
  readonly id: number;
  readonly title: string;
  readonly message?: string;
  readonly buttons: readonly AlertButton[];
}

let alerts: readonly Alert[] = [];
let ids = 0;
const listeners = new Set<() => void>();

function change(next: typeof alerts) {
  alerts = next;
  for (const listener of listeners) listener();
}

/** The open alerts. `AlertHost` draws the first one. */
export const alert = (title: string, message?: string, buttons: readonly AlertButton[] = [{ text: 'OK' }]): void =>
  change([...alerts, { id: ++ids, title, message, buttons }]);

export const getAlert = () => alerts[0];
export const closeAlert = (closed: Alert) => change(alerts.filter(other => other !== closed));
export function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
