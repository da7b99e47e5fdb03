import { Hono } from 'hono';
import { LONGEST } from '../database/records.ts';
import { sql } from '../database/sql.ts';
import { signInFirst } from '../refusal.ts';
import { bearerOf, bodyOf, limitBody } from '../request.ts';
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
  // Names of libraries hold slashes; the key is what follows the last one. An answer brings all values along, so none may be endless.
  routes.put('/:library{.+}/:key', limitBody(LONGEST, 'This is too much at once.'), async context => {
    const { library, key } = context.req.param();
    const { value = null } = await bodyOf(context);
    database.run(
      sql`INSERT OR REPLACE INTO "server values" (user, library, key, value) VALUES (${context.var.userId}, ${library}, ${key}, ${JSON.stringify(value)})`,
    );
    return context.json({ [library]: valuesOf(context.var.userId)[library] });
  });
  return routes;
}
