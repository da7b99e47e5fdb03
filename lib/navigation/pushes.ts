import { registerDevice } from '../actions/deviceNotifications.ts';
import { getAuthenticated, unsafeGetToken } from '../data/authSlice.ts';
import type { AppEvent } from '../data/events.ts';
import { getFirstRoute } from '../data/firstRoute.ts';
import { showNotification } from '../data/notifications.ts';
import type { RouteRequest } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { register } from '../platform/pushMessaging';
import { findSubjects } from '../screen/search.ts';
import { getRoute } from './links.ts';

export const openNotification = (route: RouteRequest): AppEvent => ({ type: 'OPEN_NOTIFICATION', route: getRoute(route) });

/** From now on the pushes for whoever is signed in reach this device. A later sign-in sees to it by itself. */
export function registerUser(services: Services) {
  const { getApp, getDatasources, getStore } = services;
  if (!getAuthenticated(getStore().getState(), getDatasources())) return;
  registerDevice(services, unsafeGetToken(undefined, getApp())).catch(error => console.warn('NOTIFICATIONS REGISTRATION ERROR:', error));
}

/** Opens the screens of notifications. One that comes while the app is open shows in the banner first. */
export function followPushes(services: Services, push: { deviceId?: string }) {
  const { getApp, getNotificationsURL, getStore } = services;
  const { dispatch } = getStore();
  register(
    {
      onRegister(deviceId) {
        push.deviceId = deviceId;
        registerUser(services);
      },
      onNotification(asked, foreground) {
        const { components } = getApp();
        // Other people's devices name the screen, and send all params of their own along. Without one of the definition's it is the first.
        const isKnown = asked && Object.hasOwn(components, asked.target);
        const route = isKnown ? { ...asked, subjects: findSubjects(components[asked.target]!) } : getFirstRoute(services);
        dispatch(foreground ? showNotification(foreground, route) : openNotification(route));
      },
    },
    getNotificationsURL(),
  );
}
