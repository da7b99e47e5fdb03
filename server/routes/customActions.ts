import { Hono } from 'hono';
import { Access } from '../access.ts';
import { Refusal } from '../refusal.ts';
import { bearerOf, bodyOf } from '../request.ts';
import type { Services } from '../services.ts';

export function customActionRoutes(services: Services) {
  const { actions, database, rules, sessions } = services;
  const routes = new Hono();
  routes.post('/:id', async context => {
    const id = context.req.param('id');
    if (!Object.hasOwn(actions, id)) throw new Refusal(404, 'The server does not know this action.');
    const session = sessions.read(bearerOf(context));
    if (rules && !session) throw new Refusal(403, 'Please sign in first.');
    const { inputs } = await bodyOf(context);
    const texts = Object.fromEntries(Object.entries(inputs ?? {}).map(([input, value]) => [input, String(value ?? '')]));
    const run = { services, access: new Access(services, session), inputs: texts, url: new URL(context.req.url).origin };
    const { data = {}, later } = database.transaction(() => actions[id]!(run));
    if (later) setImmediate(() => later().catch(error => console.error(error)));
    return context.json({ response: { data } });
  });
  return routes;
}
