import { registerDevice } from '../../actions/deviceNotifications.ts';
import { authenticateOAuth, unsafeGetToken } from '../../data/authSlice.ts';
import { send } from '../../data/http.ts';
import type { Services } from '../../data/services.ts';
import { loginUrl } from '../../data/urlBuilder.ts';

/** Signs in with what an outside provider has confirmed. Gives the server's verdict, -1 for an unusual answer, and nothing after a failure. */
export async function oauth(fields: { readonly [name: string]: unknown }, services: Services): Promise<unknown> {
  try {
    const datasourceId = Object.keys(services.getDatasources())[0]!;
    const response = await send(loginUrl(services.getBaseURL(), datasourceId), { method: 'POST', data: { ...fields, oauth: true } });
    await services.getStore().dispatch(authenticateOAuth(datasourceId, response));
    if (response.status !== 200) return -1;
    registerDevice(services, unsafeGetToken(datasourceId)).catch(error => console.log('NOTIFICATIONS REGISTRATION ERROR:', error));
    return response.data.retcode;
  } catch (error) {
    console.warn('OAuth error! ', error);
  }
}
