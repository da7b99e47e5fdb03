import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  type Notification,
  requestPermissionsAsync,
  setNotificationHandler,
} from 'expo-notifications';

/** The screen that a notification opens. */
export interface PushRoute {
  readonly target: string;
  readonly params?: { readonly [key: string]: unknown };
}
export interface PushHandlers {
  /** Told under which id the device gets its pushes. */
  readonly onRegister: (deviceId: string) => void;
  /** With the notification when it came while the app was open, else the user has tapped it. */
  readonly onNotification: (route: PushRoute | undefined, foreground?: { readonly title?: string; readonly body?: string }) => void;
}

export const requestPermission = async (): Promise<unknown> => requestPermissionsAsync();

/** Connects this device to its pushes. */
export function register({ onRegister, onNotification }: PushHandlers, _notificationsURL: string): void {
  const routeOf = ({ request }: Notification) => {
    const { route, payload } = (request.content.data ?? {}) as { route?: PushRoute; payload?: { route?: PushRoute } };
    return route ?? payload?.route;
  };
  // While the app is open it shows a banner of its own.
  const quiet = { shouldShowBanner: false, shouldShowList: false, shouldPlaySound: false, shouldSetBadge: false };
  setNotificationHandler({ handleNotification: async () => quiet });
  addNotificationReceivedListener(notification => {
    const { title, body } = notification.request.content;
    onNotification(routeOf(notification), { title: title ?? undefined, body: body ?? undefined });
  });
  addNotificationResponseReceivedListener(({ notification }) => {
    clearLastNotificationResponse();
    onNotification(routeOf(notification));
  });
  const first = getLastNotificationResponse();
  if (first) {
    clearLastNotificationResponse();
    onNotification(routeOf(first.notification));
  }
  void requestPermission()
    .then(getDevicePushTokenAsync)
    .then(({ data }) => onRegister(String(data)))
    .catch(error => console.warn('NOTIFICATIONS REGISTRATION ERROR:', error));
}
