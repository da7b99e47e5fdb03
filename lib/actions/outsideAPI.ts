import { request } from '../data/apiRequest.ts';
import { setAuthToken } from '../data/authSlice.ts';
import { getEndpoint, getEndpointMethod } from '../data/endpoints.ts';
import type { Reply } from '../data/http.ts';
import { apiURL } from '../data/urlBuilder.ts';
import { actionTypes } from '../definition/action.ts';
import { type ActionRun, type Perform, type Performance, type Performers, valuesOf } from './run.ts';

async function executeCallAPI({ options, values }: Pick<Performance, 'options' | 'values'>, { services }: ActionRun): Promise<Reply> {
  const { datasourceId, endpoint: { collectionId, endpointId } = {} as any } = options;
  const params = valuesOf(values.params);
  const datasource = services.getDatasources()[datasourceId];
  if (!datasource) throw Error(`Invalid datasource: ${datasourceId}`);
  if (!collectionId || !endpointId) throw Error('Endpoint info missing');
  const url = apiURL({ datasource, collectionId, endpointId, apiParams: params });
  const method = getEndpointMethod(getEndpoint(datasource, collectionId, endpointId));
  if (!url) throw Error('Endpoint info missing');
  return request(datasourceId, url, method, method === 'GET' ? undefined : params, { isOutside: true });
}

const alerts = {
  login: ['Invalid Credentials', 'Please double-check the information you provided and try again.'],
  signup: ['Error Signup Up', 'You may already have an account with the email address'],
} as const;

const executeAPILogin =
  (kind: 'login' | 'signup'): Perform =>
  async ({ options, values }, run) => {
    const { datasourceId } = options;
    const setting = run.services.getDatasources()[datasourceId]?.auth?.[kind];
    if (!setting) throw Error('Auth not setup');
    try {
      const { data } = await executeCallAPI({ options: { ...options, endpoint: setting.endpoint }, values }, run);
      const token = data?.[setting.tokenSource.fieldId];
      if (token) run.dispatch(setAuthToken(datasourceId, token));
      return 'done';
    } catch (error) {
      console.warn('AUTH ERROR:', error);
      const [title, message] = alerts[kind];
      run.services.device.alert(title, message, [{ text: 'Try Again', style: 'cancel' }]);
      throw Error('Invalid credentials');
    }
  };

const call: Perform = async (action, run) => {
  await executeCallAPI(action, run);
  return 'done';
};

/** Actions that call an outside service from the device. */
export const outsideAPI = {
  [actionTypes.CALL_API]: call,
  [actionTypes.AUTHENTICATE_API]: executeAPILogin('login'),
  [actionTypes.SIGNUP_API]: executeAPILogin('signup'),
} satisfies Performers;
