import { Hono } from 'hono';
import { sql } from '../database/sql.ts';
import { bodyOf, limitBody } from '../request.ts';
import type { Services } from '../services.ts';

/** They show well enough what the app sends. Each tap makes three, and all of them would fill the disk. */
const KEPT = 10_000;
/** In bytes. The app's own have some hundreds. */
const LONGEST = 5000;

/** What the app reports about its use. Anybody may report; nobody reads it here. */
export function reportRoutes({ database }: Services) {
  database.run(sql`CREATE TABLE IF NOT EXISTS "server reports" (id INTEGER PRIMARY KEY, at TEXT NOT NULL, kind TEXT NOT NULL, report TEXT NOT NULL)`);
  const routes = new Hono();
  for (const kind of ['events', 'users', 'app-actions'])
    routes.post(`/${kind}`, limitBody(LONGEST, 'This is too much at once.'), async context => {
      const report = JSON.stringify(await bodyOf(context));
      database.transaction(() => {
        const { lastInsertRowid } = database.run(sql`INSERT INTO "server reports" (at, kind, report) VALUES (${new Date().toISOString()}, ${kind}, ${report})`);
        database.run(sql`DELETE FROM "server reports" WHERE id <= ${Number(lastInsertRowid) - KEPT}`);
      });
      return context.json({}, 201);
    });
  return routes;
}
