import { Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import { Access } from '../access.ts';
import { sql } from '../database/sql.ts';
import { Refusal, signInFirst } from '../refusal.ts';
import { bodyOf } from '../request.ts';
import type { Services } from '../services.ts';

const ALIVE = 25_000;
const LONGEST_ID = 1000;
/** Devices of one person: the latest. A push is written for each, and a million of them would keep everybody waiting. */
const MOST = 50;
/**
 * In characters. Phones show the first lines of a text, and what a tap opens is a handful of ids. A push is written for each phone: fifty thousand
 * characters for six hundred would hold up everybody, and fill the disk.
 */
const [SHOWN, LONGEST_PAYLOAD] = [1000, 5000];

/** People's devices, and what one person sends to others. */
export function notificationRoutes(services: Services) {
  const { database, users, sessions, pushes } = services;
  const routes = new Hono();
  if (!users) return routes;

  /** The session's token travels in the body. */
  const sessionOf = (token: unknown) => {
    const session = sessions.read(typeof token === 'string' ? token : undefined);
    if (!session) throw signInFirst();
    return session;
  };

  routes.post('/devices', async context => {
    const { token, deviceId } = await bodyOf(context);
    if (typeof deviceId !== 'string' || !deviceId || deviceId.length > LONGEST_ID) throw new Refusal(400, 'The device has no id.');
    const { id, userId } = sessionOf(token);
    // What waits for the device's former owner goes with them.
    database.run(sql`DELETE FROM "server devices" WHERE id = ${deviceId} AND session NOT IN (SELECT id FROM "server sessions" WHERE user = ${userId})`);
    database.run(sql`INSERT INTO "server devices" (id, session) VALUES (${deviceId}, ${id}) ON CONFLICT (id) DO UPDATE SET session = ${id}`);
    const own = sql`FROM "server devices" WHERE session IN (SELECT id FROM "server sessions" WHERE user = ${userId})`;
    database.run(sql`DELETE ${own} AND rowid <= (SELECT rowid ${own} ORDER BY rowid DESC LIMIT 1 OFFSET ${MOST})`);
    return context.json({}, 201);
  });
  // Whoever knows the device's id is that device: a sign-out works after its session has died, too.
  routes.post('/devices/unregister', async context => {
    database.run(sql`DELETE FROM "server devices" WHERE id = ${String((await bodyOf(context)).deviceId)}`);
    return context.json({});
  });

  routes.post('/notifications', async context => {
    const { token, audience, titleText, bodyText, payload } = await bodyOf(context);
    if (typeof titleText !== 'string' || typeof bodyText !== 'string') throw new Refusal(422, 'A notification needs a title and a text.');
    if (String(JSON.stringify(payload)).length > LONGEST_PAYLOAD) throw new Refusal(413, 'This is too much at once.');
    const push = { title: titleText.slice(0, SHOWN), body: bodyText.slice(0, SHOWN), payload };
    new Access(services, sessionOf(token)).push([audience ?? []].flat().map(Number), push);
    return context.json({}, 202);
  });

  /** Server-sent events, one a push: {title, body, payload}. */
  routes.get('/devices/:id/notifications', context => {
    // Nobody would read the stream, so it would never end.
    if (context.req.method === 'HEAD') return context.body(null);
    // A proxy would gather some kilobytes of pushes before it hands on the first one.
    context.header('X-Accel-Buffering', 'no');
    return streamSSE(context, async stream => {
      const device = context.req.param('id');
      const left = new AbortController();
      stream.onAbort(() => left.abort());
      while (!stream.aborted) {
        const waiting = pushes.waitingFor(device);
        for (const { id, push } of waiting) {
          await stream.writeSSE({ id: String(id), data: push as string });
          pushes.delivered(id as number);
        }
        if (waiting.length) continue;
        const signal = AbortSignal.any([left.signal, AbortSignal.timeout(ALIVE)]);
        await pushes.news(device, signal).catch(() => stream.write(': still here\n\n'));
      }
    });
  });
  return routes;
}
