import { unsafeGetToken } from './authSlice.ts';
import { type Call, type Reply, type RequestError, send, statusOf } from './http.ts';

type Listener = (datasourceId: string, error: RequestError) => void;
let listener: Listener | undefined;
/** Hears of a session that the server no longer knows. */
export const onSessionEnd = (hear: Listener) => void (listener = hear);

let written = 0;
/** How many writes the servers have taken so far. */
export const countWrites = () => written;

/** One call in the name of whoever is signed in to the datasource. */
export async function request(datasourceId: string, url: string, method = 'GET', data?: unknown, more?: Pick<Call, 'headers' | 'isOutside'>): Promise<Reply> {
  const token = unsafeGetToken(datasourceId);
  try {
    const reply = await send(url, { ...more, method, data, headers: { ...more?.headers, ...(token && { Authorization: `Bearer ${token}` }) } });
    if (method !== 'GET') written++;
    return reply;
  } catch (error) {
    if (token && statusOf(error) === 401 && token === unsafeGetToken(datasourceId)) listener?.(datasourceId, error as RequestError);
    throw error;
  }
}
