import { Hono } from 'hono';
import { Access } from '../access.ts';
import type { Outputs } from '../customActions.ts';
import { LONGEST } from '../database/records.ts';
import { sql } from '../database/sql.ts';
import { Refusal, signInFirst } from '../refusal.ts';
import { bearerOf, bodyOf, keyOf, limitBody } from '../request.ts';
import type { Services } from '../services.ts';
import { inTurn } from '../turns.ts';

export function customActionRoutes(services: Services) {
  const { actions, database, rules, sessions } = services;
  const routes = new Hono();
  database.run(sql`CREATE TABLE IF NOT EXISTS "server answers" (key TEXT, by INTEGER, answer TEXT, PRIMARY KEY (key, by)) WITHOUT ROWID`);

  const running = new Map<string, Promise<Outputs>>();
  /** With a key that was seen before it gives the answer of then: the app asks again when that was lost, or is long in coming. */
  const once = async (by: number, key: string | undefined, act: () => Outputs | Promise<Outputs>): Promise<Outputs> => {
    if (!key) return act();
    const seen = database.get(sql`SELECT answer FROM "server answers" WHERE key = ${key} AND by = ${by}`);
    if (seen) return JSON.parse(seen.answer as string);
    const finish = async () => {
      const outputs = await act();
      database.run(sql`INSERT INTO "server answers" (key, by, answer) VALUES (${key}, ${by}, ${JSON.stringify(outputs)})`);
      return outputs;
    };
    const name = `${by} ${key}`;
    const answer = running.get(name) ?? finish().finally(() => running.delete(name));
    running.set(name, answer);
    return answer;
  };

  // Actions write their inputs into records and documents: what no record takes must not come in this way either.
  routes.post('/:id', limitBody(LONGEST, 'This is too much at once.'), async context => {
    const id = context.req.param('id');
    if (!Object.hasOwn(actions, id)) throw new Refusal(404, 'The server does not know this action.');
    const session = sessions.read(bearerOf(context));
    if (rules && !session) throw signInFirst();
    const { inputs } = await bodyOf(context);
    const texts = Object.fromEntries(Object.entries(inputs ?? {}).map(([input, value]) => [input, String(value ?? '')]));
    const run = { services, access: new Access(services, session), inputs: texts };
    const by = session?.userId ?? 0;
    const data = await once(by, keyOf(context), () => inTurn(by, async () => actions[id]!(run)));
    return context.json({ response: { data } });
  });
  return routes;
}
