import { EventEmitter, once } from 'node:events';
import { Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import { Access } from '../access.ts';
import { sql } from '../database/sql.ts';
import { Refusal } from '../refusal.ts';
import { bodyOf } from '../request.ts';
import type { Services } from '../services.ts';

const ALIVE = 25_000;
const A_DAY = 86_400_000;

/** Devices, and what is sent to their people. A push waits until its device listens, for a day at most. */
export function notificationRoutes(services: Services) {
  const { database, users, sessions } = services;
  const routes = new Hono();
  if (!users) return routes;
  database.run(
    sql`CREATE TABLE IF NOT EXISTS "server devices" (id TEXT PRIMARY KEY, session INTEGER NOT NULL REFERENCES "server sessions" (id) ON DELETE CASCADE)`,
  );
  database.run(sql`CREATE INDEX IF NOT EXISTS "server devices session" ON "server devices" (session)`);
  database.run(sql`CREATE TABLE IF NOT EXISTS "server pushes" (
    id INTEGER PRIMARY KEY AUTOINCREMENT, at TEXT NOT NULL, device TEXT NOT NULL REFERENCES "server devices" (id) ON DELETE CASCADE, push TEXT NOT NULL)`);
  const news = new EventEmitter().setMaxListeners(0);

  /** The session's token travels in the body. */
  const sessionOf = (token: unknown) => {
    const session = sessions.read(typeof token === 'string' ? token : undefined);
    if (!session) throw new Refusal(403, 'Please sign in first.');
    return session;
  };

  routes.post('/devices', async context => {
    const { token, deviceId } = await bodyOf(context);
    if (typeof deviceId !== 'string' || !deviceId) throw new Refusal(400, 'The device has no id.');
    const { id, userId } = sessionOf(token);
    // What waits for the device's former owner goes with them.
    database.run(sql`DELETE FROM "server devices" WHERE id = ${deviceId} AND session NOT IN (SELECT id FROM "server sessions" WHERE user = ${userId})`);
    database.run(sql`INSERT INTO "server devices" (id, session) VALUES (${deviceId}, ${id}) ON CONFLICT (id) DO UPDATE SET session = ${id}`);
    return context.json({}, 201);
  });
  // Whoever knows the device's id is that device: a sign-out works after its session has died, too.
  routes.post('/devices/unregister', async context => {
    database.run(sql`DELETE FROM "server devices" WHERE id = ${String((await bodyOf(context)).deviceId)}`);
    return context.json({});
  });

  routes.post('/notifications', async context => {
    const { token, audience, titleText, bodyText, payload } = await bodyOf(context);
    if (!titleText || !bodyText) throw new Refusal(422, 'A notification needs a title and a text.');
    const access = new Access(services, sessionOf(token));
    const audienceIds = [audience ?? []].flat().map(Number);
    const push = JSON.stringify({ title: titleText, body: bodyText, payload });
    const devices = database.all(sql`SELECT devices.id FROM "server devices" AS devices JOIN "server sessions" AS sessions ON sessions.id = session
      WHERE user IN (${access.among(users, audienceIds)})`);
    const now = Date.now();
    database.transaction(() => {
      database.run(sql`DELETE FROM "server pushes" WHERE at < ${new Date(now - A_DAY).toISOString()}`);
      for (const { id } of devices) database.run(sql`INSERT INTO "server pushes" (at, device, push) VALUES (${new Date(now).toISOString()}, ${id!}, ${push})`);
    });
    for (const { id } of devices) news.emit(`to ${id}`);
    return context.json({}, 202);
  });

  /** Server-sent events, one a push: {title, body, payload}. */
  routes.get('/devices/:id/notifications', context =>
    streamSSE(context, async stream => {
      const device = context.req.param('id');
      const left = new AbortController();
      stream.onAbort(() => left.abort());
      while (!stream.aborted) {
        const waiting = database.all(sql`SELECT id, push FROM "server pushes" WHERE device = ${device} ORDER BY id`);
        for (const { id, push } of waiting) {
          await stream.writeSSE({ id: String(id), data: push as string });
          database.run(sql`DELETE FROM "server pushes" WHERE id = ${id!}`);
        }
        if (waiting.length) continue;
        const signal = AbortSignal.any([left.signal, AbortSignal.timeout(ALIVE)]);
        await once(news, `to ${device}`, { signal }).catch(() => stream.write(': still here\n\n'));
      }
    }),
  );
  return routes;
}
