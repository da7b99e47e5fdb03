import { encodeColumnFilter } from '../lib/definition/query.ts';

interface Options {
  readonly method?: string;
  readonly token?: string;
  readonly headers?: { readonly [name: string]: string };
}

/** Asks a server as the app does. A body makes it a POST, and goes as JSON; a text goes as it is. */
export async function ask(url: string, body?: unknown, { method = body === undefined ? 'GET' : 'POST', token, headers }: Options = {}) {
  const reply = await fetch(url, {
    method,
    headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }), ...headers },
    body: typeof body === 'string' ? body : JSON.stringify(body),
  });
  const text = await reply.text();
  return { status: reply.status, headers: reply.headers, data: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text };
}

export const query = (parameters: { readonly [name: string]: string | number }) =>
  `?${new URLSearchParams(Object.entries(parameters).map(([name, value]) => [name, String(value)]))}`;
export const where = (field: Parameters<typeof encodeColumnFilter>[0][0][0]['field'], type: string, value: unknown = '', value2?: unknown) => ({
  column_filter: encodeColumnFilter([[{ field, type, value, value2 }]]),
});
