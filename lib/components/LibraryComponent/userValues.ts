import { request } from '../../data/apiRequest.ts';
import { unsafeGetToken } from '../../data/authSlice.ts';
import type { Services } from '../../data/services.ts';
import { encodeURL } from '../../data/urlBuilder.ts';

const datasourceOf = ({ getDatasources }: Services) => Object.keys(getDatasources())[0]!;

/** What a component library keeps on the server for the signed-in user. */
export async function getUserValue(services: Services, library: string, key: string): Promise<unknown> {
  const datasourceId = datasourceOf(services);
  if (!unsafeGetToken(datasourceId)) return undefined;
  const reply = await request(datasourceId, `${services.getBaseURL()}/values`).catch(() => undefined);
  return reply?.data[library]?.[key];
}

export async function setUserValue(services: Services, library: string, key: string, value: unknown): Promise<unknown> {
  const datasourceId = datasourceOf(services);
  if (!unsafeGetToken(datasourceId)) return { [library]: {} };
  const { data } = await request(datasourceId, `${services.getBaseURL()}/values/${library}/${encodeURL(key)}`, 'PUT', { value });
  return data;
}
