import { request } from '../data/apiRequest.ts';
import { actionTypes } from '../definition/action.ts';
import { type Perform, type Values, valuesOf } from './run.ts';

/** Runs an action on the server. Without an output object it has failed. */
const executeAPICustomAction: Perform = async ({ options: { customActionId }, values }, { services, customActionOutputs }) => {
  if (!customActionId) return 'skipped';
  const app = services.getApp();
  const [datasourceId = ''] = Object.keys(services.getDatasources());
  const url = `${services.getBaseURL()}/databases/${datasourceId}/custom_actions/${encodeURIComponent(customActionId)}`;
  const inputs = Object.fromEntries(Object.entries(valuesOf(values.source)).map(([inputId, value]) => [inputId, String(value ?? '')]));
  const { data } = await request(datasourceId, url, 'POST', { appId: app.id, inputs });
  const output: Values | undefined = data?.response?.data;
  if (!output || typeof output !== 'object') throw Error(`The custom action ${customActionId} gave no output`);
  customActionOutputs[customActionId] = output;
  return 'done';
};

export const custom: { readonly [actionType: string]: Perform } = { [actionTypes.CUSTOM]: executeAPICustomAction };
