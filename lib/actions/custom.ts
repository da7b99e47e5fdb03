import { request } from '../data/apiRequest.ts';
import type { Reply } from '../data/http.ts';
import { actionTypes } from '../definition/action.ts';
import { ask } from './ask.ts';
import { createKey } from './attempts.ts';
import { type Perform, type Performers, type Values, valuesOf } from './run.ts';

/** Runs an action on the server. Without an output object it has failed. */
const executeAPICustomAction: Perform<'custom'> = async ({ options: { customActionId }, values }, run) => {
  if (!customActionId) return 'skipped';
  const { services, customActionOutputs } = run;
  const app = services.getApp();
  const [datasourceId = ''] = Object.keys(services.getDatasources());
  const url = `${services.getBaseURL()}/databases/${datasourceId}/custom_actions/${encodeURIComponent(customActionId)}`;
  const inputs = Object.fromEntries(Object.entries(valuesOf(values.source)).map(([inputId, value]) => [inputId, String(value ?? '')]));
  // The server runs the action once for the same key, however often it is asked.
  const headers = { 'Idempotency-Key': createKey() };
  const payload = async () => outputOf(customActionId, await request(datasourceId, url, 'POST', { appId: app.id, inputs }, { headers }));
  customActionOutputs[customActionId] = await ask({ type: 'CUSTOM_ACTION', payload, meta: { datasourceId } }, run);
  return 'done';
};

function outputOf(customActionId: string, { data }: Reply): Values {
  const output = data?.response?.data;
  if (!output || typeof output !== 'object') throw Error(`The custom action ${customActionId} gave no output`);
  return output;
}

export const custom = { [actionTypes.CUSTOM]: executeAPICustomAction } satisfies Performers;
