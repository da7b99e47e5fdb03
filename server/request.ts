import { getConnInfo } from '@hono/node-server/conninfo';
import type { Context } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { Refusal } from './refusal.ts';

/** No app sends values like these. Those nested so deep could perhaps not be written out again, and the others don't become a text. */
const isOdd = (value: unknown, depth = 0): boolean =>
  value instanceof Object && (depth > 100 || Object.hasOwn(value, 'toString') || Object.values(value).some(inner => isOdd(inner, depth + 1)));

/** Far more than any record has. To find fault with each of a hundred thousand would hold up everybody. */
const MOST = 1000;

/** The members of a JSON body. */
export async function bodyOf(context: Context): Promise<{ readonly [member: string]: unknown }> {
  const body: unknown = await context.req.json().catch(() => undefined);
  if (!body || typeof body !== 'object' || Array.isArray(body) || Object.keys(body).length > MOST || isOdd(body))
    throw new Refusal(400, 'The request could not be read.');
  return body as { [member: string]: unknown };
}

/**
 * From where a request comes. Phones need https, so often a proxy on this machine asks for everybody: it says for whom. Nobody else is believed.
 * In IPv6 a machine has as many addresses as it likes: their first half tells it from others.
 */
export function addressOf(context: Context): string {
  const { address = '' } = getConnInfo(context).remote;
  const sender = /^(::1$|(::ffff:)?127\.)/.test(address) && context.req.header('X-Forwarded-For')?.split(',').at(-1)?.trim();
  return (sender || address).split(':').slice(0, 4).join(':');
}

export const bearerOf = (context: Context) => context.req.header('Authorization')?.match(/^Bearer (.+)$/)?.[1];

/** The name of a write, by which the app may send it again. The server keeps it: long ones would fill the disk. */
export function keyOf(context: Context) {
  const key = context.req.header('Idempotency-Key');
  if (key && key.length > 200) throw new Refusal(400, 'The request could not be read.');
  return key;
}

/** Refuses a larger body once it has arrived: who is cut off while sending never reads the answer. */
export const limitBody = (maxSize: number, message: string) =>
  bodyLimit({
    maxSize,
    onError: async context => {
      await context.req.raw.body?.pipeTo(new WritableStream());
      throw new Refusal(413, message);
    },
  });
