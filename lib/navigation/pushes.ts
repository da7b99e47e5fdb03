import { registerDevice } from '../actions/deviceNotifications.ts';
import { getAuthenticated, unsafeGetToken } from '../data/authSlice.ts';
import { showNotification } from '../data/notifications.ts';
import type { RouteRequest } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { transitions } from '../definition/action.ts';
import { register } from '../platform/pushMessaging';

export const openNotification = (route: RouteRequest) => ({ type: 'OPEN_NOTIFICATION', route: { transition: transitions.PUSH, ...route } });

/** Opens the screens of notifications. One that comes while the app is open shows in the banner first. */
export function followPushes(services: Services, push: { deviceId?: string }) {
  const { getApp, getDatasources, getNotificationsURL, getStore } = services;
  const { dispatch, getState } = getStore();
  register(
    {
      onRegister(deviceId) {
        push.deviceId = deviceId;
        if (!getAuthenticated(getState(), getDatasources())) return;
        registerDevice(services, unsafeGetToken(undefined, getApp())).catch(error => console.warn('NOTIFICATIONS REGISTRATION ERROR:', error));
      },
      onNotification(asked, foreground) {
        // Other people's devices name the screen: it is one of the definition's, or none.
        const route = Object.hasOwn(getApp().components, asked?.target ?? '') ? asked : undefined;
        if (foreground) dispatch(showNotification(foreground, route));
        else if (route) dispatch(openNotification(route));
      },
    },
    getNotificationsURL(),
  );
}
