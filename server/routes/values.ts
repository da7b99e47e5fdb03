import { Hono } from 'hono';
import { LONGEST } from '../database/records.ts';
import { sql } from '../database/sql.ts';
import { Refusal, signInFirst } from '../refusal.ts';
import { bearerOf, bodyOf } from '../request.ts';
import type { Services } from '../services.ts';

/** What component libraries keep for a person: values by library and key. */
export function valueRoutes({ database, users, sessions }: Services) {
  const routes = new Hono<{ Variables: { userId: number } }>();
  if (!users) return routes;
  database.run(sql`CREATE TABLE IF NOT EXISTS "server values" (
    user INTEGER NOT NULL REFERENCES ${users.name} (id) ON DELETE CASCADE, library TEXT, key TEXT, value TEXT, PRIMARY KEY (user, library, key)) WITHOUT ROWID`);

  const valuesOf = (userId: number) => {
    const rows = database.all(sql`SELECT library, key, value FROM "server values" WHERE user = ${userId}`);
    const byLibrary = Map.groupBy(rows, row => row.library);
    return Object.fromEntries(
      [...byLibrary].map(([library, kept]) => [library, Object.fromEntries(kept.map(({ key, value }) => [key, JSON.parse(value as string)]))]),
    );
  };

  routes.use(async (context, next) => {
    const session = sessions.read(bearerOf(context));
    if (!session) throw signInFirst();
    context.set('userId', session.userId);
    await next();
  });
  routes.get('/', context => context.json(valuesOf(context.var.userId)));
  // Names of libraries hold slashes; the key is what follows the last one.
  routes.put('/:library{.+}/:key', async context => {
    const { library, key } = context.req.param();
    const { value = null } = await bodyOf(context);
    const { userId } = context.var;
    const values = database.transaction(() => {
      database.run(sql`INSERT OR REPLACE INTO "server values" (user, library, key, value) VALUES (${userId}, ${library}, ${key}, ${JSON.stringify(value)})`);
      // An answer brings them all along, and anybody may sign up: gigabytes of them would end the server.
      const all = valuesOf(userId);
      if (JSON.stringify(all).length > LONGEST) throw new Refusal(413, 'This is too much at once.');
      return all;
    });
    return context.json({ [library]: values[library] });
  });
  return routes;
}
