import { type Context, Hono } from 'hono';
import { Access } from '../access.ts';
import { aggregatesOf } from '../aggregates.ts';
import { Answer } from '../answer.ts';
import type { Table } from '../database/tables.ts';
import { LongAnswers } from '../longAnswers.ts';
import { withHashes } from '../passwords.ts';
import { Refusal } from '../refusal.ts';
import { bearerOf, bodyOf, keyOf } from '../request.ts';
import type { Services } from '../services.ts';
import { inTurn } from '../turns.ts';
import { listRequest, words } from './query.ts';

export function recordRoutes(services: Services) {
  const { records, users, sessions } = services;
  const routes = new Hono<{ Variables: { access: Access; table: Table } }>();
  const longAnswers = new LongAnswers();
  const isValidation = (context: Context) => context.req.query('validateMode') === 'true';

  routes.use('/:table/*', async (context, next) => {
    const name = context.req.param('table');
    const table = name === 'users' ? users : records.tables.get(name);
    if (!table) throw new Refusal(404, `There is no table "${name}".`);
    context.set('table', table);
    const session = sessions.read(bearerOf(context));
    context.set('access', new Access(services, session));
    await (session ? inTurn(session.userId, next) : next());
  });

  /** Tells what is wrong with single fields and stores nothing. */
  const validate = async (context: Context, id?: number) => {
    const faults = context.var.access.faults(context.var.table, await bodyOf(context), id);
    return context.json(faults, Object.keys(faults).length ? 422 : 200);
  };

  routes.get('/:table', async context => {
    const { table, access } = context.var;
    const request = listRequest(context);
    const aggregates = aggregatesOf(services.definition, context.req.query('componentId'), words(context, 'bindingIds'));
    if (aggregates.length) return new Answer(access.aggregate(table, request, aggregates)).to(context);
    const answer = await longAnswers.write(
      context.req.url,
      () => access.reachFor(table, request),
      reach => records.list(table, request, reach),
    );
    return answer.to(context);
  });
  routes.post('/:table', async context => {
    if (isValidation(context)) return validate(context);
    const { table, access } = context.var;
    return context.json(access.create(table, await withHashes(table, await bodyOf(context)), keyOf(context)), 201);
  });
  routes.get('/:table/:id{\\d+}', context => {
    const { table, access } = context.var;
    return new Answer(access.find(table, Number(context.req.param('id')), words(context, 'include'))).to(context);
  });
  routes.put('/:table/:id{\\d+}', async context => {
    const id = Number(context.req.param('id'));
    if (isValidation(context)) return validate(context, id);
    const { table, access } = context.var;
    return context.json(access.update(table, id, await withHashes(table, await bodyOf(context)), keyOf(context)));
  });
  routes.delete('/:table/:id{\\d+}', context => {
    const { table, access } = context.var;
    access.delete(table, Number(context.req.param('id')));
    return context.json({});
  });
  routes.post('/:table/:id{\\d+}/:field', async context => {
    const { table, access } = context.var;
    const { id: other } = await bodyOf(context);
    access.setLink(table, Number(context.req.param('id')), context.req.param('field'), Number(other), true);
    return context.json({});
  });
  routes.delete('/:table/:id{\\d+}/:field/:otherTable/:other{\\d+}', context => {
    const { table, access } = context.var;
    access.setLink(table, Number(context.req.param('id')), context.req.param('field'), Number(context.req.param('other')), false);
    return context.json({});
  });
  return routes;
}
