import { type ActionItem, actionTypes } from '../definition/action.ts';
import { getDeviceType } from '../definition/deviceType.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { getPayload, unsafeGetToken } from './authSlice.ts';
import { isExternalCollection } from './externalCollections.ts';
import { send } from './http.ts';
import type { Services } from './services.ts';
import type { DataRecord } from './state.ts';

/** What happened, in the words of the analytics service. */
const ACTION_NAMES: { readonly [actionType: string]: string } = {
  [actionTypes.NAVIGATE]: 'Link',
  [actionTypes.CREATE_OBJECT]: 'Create',
  [actionTypes.UPDATE_OBJECT]: 'Update',
  [actionTypes.DELETE_OBJECT]: 'Delete',
  [actionTypes.CREATE_ASSOCIATION]: 'Add To List',
  [actionTypes.DELETE_ASSOCIATION]: 'Remove From List',
  [actionTypes.EXTERNAL_LINK]: 'Open Link',
  [actionTypes.AUTHENTICATE]: 'Log In',
  [actionTypes.SIGNUP]: 'Sign Up',
  [actionTypes.LOGOUT]: 'Log Out',
  [actionTypes.PUSH_NOTIFICATION]: 'Send Notification',
  [actionTypes.CUSTOM]: 'Custom Action',
};

const externalTypes: { readonly [actionType: string]: string } = {
  [actionTypes.CREATE_OBJECT]: 'createExternalCollection',
  [actionTypes.UPDATE_OBJECT]: 'updateExternalCollection',
  [actionTypes.DELETE_OBJECT]: 'deleteExternalCollection',
};

let last: Promise<unknown> = Promise.resolve();
/** Reports go out in order, and nothing waits for them. */
function post(url: string, data: object, failed?: (error: unknown) => void) {
  last = last.then(() => send(url, { method: 'POST', data })).catch(error => failed?.(error));
}

/** Tells the analytics service and the database server of an action that ran. */
export function reportAction({ actionType, options = {} }: ActionItem, component: ScreenDefinition, ofScreen: boolean, services: Services) {
  if (services.disableAnalytics) return;
  logEvent(actionType, component, options, services);
  if (actionType !== actionTypes.NOTIFICATION_PERMISSION) logAppAction(actionType, options, ofScreen, services);
}

type Options = NonNullable<ActionItem['options']>;

function logEvent(actionType: string, component: ScreenDefinition, { target }: Options, { getApp, getAnalyticsURL, device, appVersion }: Services) {
  const app = getApp();
  const isNavigation = actionType === actionTypes.NAVIGATE;
  const screen = isNavigation && Object.hasOwn(app.components, target) ? app.components[target]!.name : undefined;
  const windowSize = device.getWindowSize();
  post(`${getAnalyticsURL()}/events`, {
    appId: app.id,
    userId: getPayload(unsafeGetToken(undefined, app))?.userId,
    event: isNavigation && !screen ? 'Link Back' : (ACTION_NAMES[actionType] ?? actionType),
    metadata: {
      Screen: component.name,
      'Target Screen': screen,
      appVersion,
      platform: device.isPWA() ? 'web-pwa' : device.platform,
      windowSize,
      device: getDeviceType(windowSize.width),
      afterAppActions: true,
    },
  });
}

function logAppAction(actionType: string, { bindingId }: Options, ofScreen: boolean, { getApp, getBaseURL, getDatasources }: Services) {
  const { id: appId, OrganizationId: orgId } = getApp();
  const isExternal = bindingId && isExternalCollection({ datasource: getDatasources()[bindingId.datasourceId], tableId: bindingId.tableId });
  const report = {
    actionType: (isExternal && externalTypes[actionType]) || actionType,
    sourceType: ofScreen ? 'screen' : 'component',
    date: new Date().toISOString(),
    appId,
    orgId,
  };
  post(`${getBaseURL()}/app-actions`, report, error => console.error('Error sending app action', error));
}

/** Tells the analytics service who is signed in. */
export function identifyUser({ getApp, getAnalyticsURL, disableAnalytics }: Services, { id: userId, full_name: name, email }: DataRecord) {
  if (!disableAnalytics) post(`${getAnalyticsURL()}/users`, { appId: getApp().id, name, email, userId });
}
