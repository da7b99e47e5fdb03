import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

interface Call {
  /** "POST /path" */
  readonly to: string;
  readonly body: any;
  readonly authorization?: string;
}
type Answer = (call: Call) => { readonly status?: number; readonly type?: string; readonly body: unknown; readonly date?: string };

/** A service that isn't ours: it takes every call, and answers as the test says. */
export async function startOutside(answer: Answer): Promise<{ readonly url: string; readonly calls: Call[]; readonly close: () => void }> {
  const calls: Call[] = [];
  const server = createServer(async (request, reply) => {
    let text = '';
    for await (const part of request) text += part;
    const call = { to: `${request.method} ${request.url}`, body: text && JSON.parse(text), authorization: request.headers.authorization };
    calls.push(call);
    const { status = 200, type = 'application/json', body, date } = answer(call);
    reply.writeHead(status, { 'Content-Type': type, ...(date && { Date: date }) }).end(JSON.stringify(body));
  }).listen(0);
  await once(server, 'listening');
  return { url: `http://localhost:${(server.address() as AddressInfo).port}`, calls, close: () => void server.close() };
}
