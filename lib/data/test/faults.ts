import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

/** What becomes of a request: it never arrives, its reply is lost, nobody answers, somebody else does, or it is answered with a status of its own. */
export type Fault = 'unreachable' | 'reply lost' | 'silent' | 'a web page' | number;

export interface Line {
  readonly url: string;
  /** For each request that comes, as "PUT /databases/…": the fault that it meets, if any. */
  fault: (call: string) => Fault | undefined;
  /** The calls that reached the server. */
  readonly arrived: string[];
  readonly close: () => void;
}

/** A connection to a server that can fail in every way a real one does. */
export async function connectThrough(server: string, port = 0): Promise<Line> {
  const pass = async (incoming: IncomingMessage, reply: ServerResponse) => {
    const call = `${incoming.method} ${incoming.url!.split('?')[0]}`;
    const fault = incoming.method === 'OPTIONS' ? undefined : line.fault(call);
    const body = await read(incoming);
    if (fault === 'silent') return;
    if (fault === 'unreachable') return void reply.destroy();
    if (fault === 'a web page') return void reply.writeHead(200, { 'Content-Type': 'text/html' }).end('<h1>Welcome to our Wi-Fi</h1>');
    if (typeof fault === 'number') return void reply.writeHead(fault, { 'Content-Type': 'application/json' }).end('{"message":"A fault"}');
    line.arrived.push(call);
    const { method, headers, url } = incoming;
    const answer = await new Promise<IncomingMessage>((resolve, reject) => {
      request(server + url, { method, headers }, resolve)
        .on('error', reject)
        .end(body);
    });
    const content = await read(answer);
    if (fault === 'reply lost') reply.destroy();
    else reply.writeHead(answer.statusCode!, answer.headers).end(content);
  };
  // Either side may hang up at any moment.
  const proxy = createServer((incoming, reply) => void pass(incoming, reply).catch(() => reply.destroy()));
  await new Promise<void>((resolve, reject) => proxy.once('error', reject).listen(port, resolve));
  const line: Line = {
    url: `http://localhost:${(proxy.address() as AddressInfo).port}`,
    fault: () => undefined,
    arrived: [],
    close: () => {
      proxy.close();
      proxy.closeAllConnections();
    },
  };
  return line;
}

async function read(stream: IncomingMessage) {
  const parts: Buffer[] = [];
  for await (const part of stream) parts.push(part);
  return Buffer.concat(parts);
}
