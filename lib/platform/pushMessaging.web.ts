import type { PushHandlers, PushRoute } from './pushMessaging.ts';

const KEY = 'PUSH_DEVICE_ID';
const LISTENER = 'PUSH_LISTENER';
const PAUSE = 30_000;

interface Push {
  readonly title?: string;
  readonly body?: string;
  readonly payload?: { readonly route?: PushRoute };
}

export const requestPermission = async (): Promise<unknown> => globalThis.Notification?.requestPermission();

/**
 * An open page gets its pushes from a stream of the notifications service. Browsers make six connections to a server: with a stream in each of many
 * tabs nothing else would go through. So only one has it: the tab that was looked at last, and when that is closed, the next in line.
 */
export function register({ onRegister, onNotification }: PushHandlers, notificationsURL: string): void {
  let deviceId = newId();
  try {
    deviceId = localStorage.getItem(KEY) ?? deviceId;
    localStorage.setItem(KEY, deviceId);
  } catch {} // A browser that keeps nothing has another name at the next visit.
  onRegister(deviceId);
  const hear = ({ data }: MessageEvent<string>) => {
    const { title, body, payload }: Push = JSON.parse(data);
    const show = () => onNotification(payload?.route, { title, body });
    const open = () => {
      window.focus();
      onNotification(payload?.route);
    };
    if (!document.hidden) show();
    // Nobody looks at this page: the system says it, or the page as soon as somebody does.
    else if (!tellSystem(title, body, open)) document.addEventListener('visibilitychange', show, { once: true });
  };
  let stream: EventSource | undefined;
  let again: ReturnType<typeof setTimeout>;
  const stop = () => {
    clearTimeout(again);
    stream?.close();
    stream = undefined;
  };
  const listen = () => {
    stream = new EventSource(`${notificationsURL}/devices/${deviceId}/notifications`);
    stream.onmessage = hear;
    // After a silence browsers come back by themselves, but not after a web page in the service's place, such as the sign-in of a Wi-Fi.
    stream.onerror = () => {
      if (stream?.readyState === EventSource.CLOSED) again = setTimeout(listen, PAUSE);
    };
  };

  // Over plain http, browsers have no locks. No page tells the system anything there, so pushes wait on the server until somebody looks.
  const { locks } = navigator;
  let line = new AbortController();
  const wait = () => {
    stop();
    line = new AbortController();
    const { signal } = line;
    // What never settles keeps the lock until the tab is closed, or another one takes it.
    locks?.request(LISTENER, { signal }, () => new Promise(listen)).catch(() => signal.aborted || wait());
  };
  const look = () => {
    if (document.hidden && !locks) stop();
    // Whoever comes back is reported twice.
    if (document.hidden || stream) return;
    line.abort();
    listen();
    locks?.request(LISTENER, { steal: true }, () => new Promise(() => {})).catch(wait);
  };
  document.addEventListener('visibilitychange', look);
  window.addEventListener('focus', look);
  if (document.hidden) wait();
  else look();
}

function tellSystem(title = '', body: string | undefined, open: () => void): boolean {
  if (globalThis.Notification?.permission !== 'granted') return false;
  try {
    new Notification(title, { body }).onclick = open;
    return true;
  } catch {
    // Browsers on phones refuse that to a page.
    return false;
  }
}

/** The name under which this browser gets its pushes. Nobody can guess it: whoever knows the name reads the pushes. */
const newId = () => Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join('');
