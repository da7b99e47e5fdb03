import type { PushHandlers, PushRoute } from './pushMessaging.ts';

const KEY = 'PUSH_DEVICE_ID';

interface Push {
  readonly title?: string;
  readonly body?: string;
  readonly payload?: { readonly route?: PushRoute };
}

export const requestPermission = async (): Promise<unknown> => globalThis.Notification?.requestPermission();

/** An open page gets its pushes from a stream of the notifications service. */
export function register({ onRegister, onNotification }: PushHandlers, notificationsURL: string): () => void {
  const deviceId = localStorage.getItem(KEY) ?? newId();
  localStorage.setItem(KEY, deviceId);
  onRegister(deviceId);
  const stream = new EventSource(`${notificationsURL}/devices/${deviceId}/notifications`);
  stream.onmessage = ({ data }) => {
    const { title, body, payload }: Push = JSON.parse(data);
    if (!document.hidden || globalThis.Notification?.permission !== 'granted') return onNotification(payload?.route, { title, body });
    // Nobody looks at this page: the system says it.
    new Notification(title ?? '', { body }).onclick = () => {
      window.focus();
      onNotification(payload?.route);
    };
  };
  return () => stream.close();
}

/** The name under which this browser gets its pushes. Nobody can guess it: whoever knows the name reads the pushes. */
const newId = () => Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('');
