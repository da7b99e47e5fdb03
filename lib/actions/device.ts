import { getFileURL, getImageURL } from '../bindings/images.ts';
import { getBindingDataType } from '../bindings/sources.ts';
import { setCurrentLocation } from '../data/location.ts';
import type { Services } from '../data/services.ts';
import { actionTypes } from '../definition/action.ts';
import { dataTypes } from '../definition/binding.ts';
import { sendNotification } from './deviceNotifications.ts';
import type { Perform, Performers } from './run.ts';

/** What is shared of a value that is no text: the address at which others find it. */
const addresses: { readonly [dataType: string]: (value: any, services: Services) => string | undefined } = {
  [dataTypes.IMAGE]: getImageURL,
  [dataTypes.FILE]: getFileURL,
  [dataTypes.LOCATION]: place => place.fullAddress ?? place.name,
};

const share: Perform<'share'> = async ({ options: { source }, values }, { services }) => {
  const value = values.source?.value;
  if (!source || !value) return 'skipped';
  await services.device.share(addresses[getBindingDataType(source)]?.(value, services) ?? String(value));
  return 'done';
};

/** Nothing waits for a push. */
const pushNotification: Perform<'pushNotification'> = async (action, run) => {
  sendNotification(action, run).catch(error => console.warn('ERROR SENDING NOTIFICATION:', error));
  return 'done';
};

const notificationPermission: Perform = async (_, { services }) => {
  services.device.requestNotificationPermission().catch(error => console.warn('The permission to notify could not be asked for:', error));
  return 'done';
};

const locationPermission: Perform = async (_, { dispatch, services }) => {
  await dispatch(setCurrentLocation(services.getBaseURL(), services.getApp().id, false));
  return 'done';
};

/** Actions for which a phone has to do something: this phone, or that of somebody else. */
export const deviceActions = {
  [actionTypes.SHARE]: share,
  [actionTypes.PUSH_NOTIFICATION]: pushNotification,
  [actionTypes.NOTIFICATION_PERMISSION]: notificationPermission,
  [actionTypes.LOCATION_PERMISSION]: locationPermission,
} satisfies Performers;
