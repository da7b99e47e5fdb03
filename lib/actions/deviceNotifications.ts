import { unsafeGetToken } from '../data/authSlice.ts';
import { send } from '../data/http.ts';
import type { Services } from '../data/services.ts';
import { getBindings } from '../data/standpoint.ts';
import { caughtUp } from './ask.ts';
import { type ActionRun, type Performance, valuesOf } from './run.ts';

/** From now on the pushes for whoever holds the token reach this device. */
export async function registerDevice(
  { getApp, getDeviceId, getNotificationsURL, isPreviewer, device }: Services,
  token?: string,
  unregister = false,
): Promise<void> {
  const deviceId = getDeviceId();
  if (!deviceId) return;
  const { platform } = device;
  const data = { token, deviceId, appId: getApp().id, platform, debug: false, isPreviewer: false, isWebPreviewer: isPreviewer && platform === 'web' };
  await send(`${getNotificationsURL()}/devices${unregister ? '/unregister' : ''}`, { method: 'POST', data });
}

export const unregisterDevice = (services: Services, token?: string) => registerDevice(services, token, true);

/** Sends a push that opens a screen, of this app or of one beside it. Without an audience there is none. */
export async function sendNotification({ options, values }: Pick<Performance, 'options' | 'values'>, run: ActionRun): Promise<void> {
  const app = run.services.getApp();
  const { audience, title, body, params } = values as { readonly [name: string]: any };
  if (!audience?.value || [audience.value].flat().length === 0) return;
  const { appId = app.id, screenId = options.screenId } = Object(options.screenId);
  const data = {
    appId,
    token: unsafeGetToken(undefined, app),
    appName: app.associatedApps?.find(({ id }) => id === appId)?.name ?? app.name,
    audience: audience.value,
    titleText: String(title.value ?? ''),
    bodyText: String(body.value ?? ''),
    payload: { route: { target: screenId, params: { ...run.route.params, ...getBindings(run.row), ...run.createdObjects, ...valuesOf(params) } } },
  };
  // It may tell somebody that they were let in, and before that they get none.
  await run.dispatch(caughtUp);
  await send(`${run.services.getNotificationsURL()}/notifications`, { method: 'POST', data });
}
