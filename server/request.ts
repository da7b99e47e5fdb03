import type { Context } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { Refusal } from './refusal.ts';

/** No app nests values like this. They could be stored, and then perhaps not be written out again. */
const isBottomless = (value: unknown, depth = 0): boolean =>
  typeof value === 'object' && value !== null && (depth > 100 || Object.values(value).some(inner => isBottomless(inner, depth + 1)));

/** The members of a JSON body. */
export async function bodyOf(context: Context): Promise<{ readonly [member: string]: unknown }> {
  const body: unknown = await context.req.json().catch(() => undefined);
  if (!body || typeof body !== 'object' || Array.isArray(body) || isBottomless(body)) throw new Refusal(400, 'The request could not be read.');
  return body as { [member: string]: unknown };
}

export const bearerOf = (context: Context) => context.req.header('Authorization')?.match(/^Bearer (.+)$/)?.[1];

/** Refuses a larger body once it has arrived: who is cut off while sending never reads the answer. */
export const limitBody = (maxSize: number, message: string) =>
  bodyLimit({
    maxSize,
    onError: async context => {
      await context.req.raw.body?.pipeTo(new WritableStream());
      throw new Refusal(413, message);
    },
  });
