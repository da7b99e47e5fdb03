import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createAdaptorServer } from '@hono/node-server';
import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import type { CustomActions } from './customActions.ts';
import { createTables, Database } from './database/database.ts';
import { Records } from './database/records.ts';
import { type Orders, tablesOf } from './database/tables.ts';
import type { Upkeep } from './database/upkeep.ts';
import { type Content, fill } from './fill.ts';
import { Pushes } from './pushes.ts';
import { Refusal } from './refusal.ts';
import { addressOf, limitBody } from './request.ts';
import { customActionRoutes } from './routes/customActions.ts';
import { notificationRoutes } from './routes/notifications.ts';
import { placeRoutes } from './routes/places.ts';
import { recordRoutes } from './routes/records.ts';
import { reportRoutes } from './routes/reports.ts';
import { sessionRoutes } from './routes/sessions.ts';
import { uploadRoutes } from './routes/uploads.ts';
import { valueRoutes } from './routes/values.ts';
import { webRoutes } from './routes/web.ts';
import type { Rules } from './rules.ts';
import { sender } from './sender.ts';
import type { Definition, Identify, Services } from './services.ts';
import { Sessions } from './sessions.ts';
import { unusedFiles } from './unusedFiles.ts';

export interface ServerOptions {
  /** The server serves its first datasource. */
  readonly definition: Definition;
  readonly orders?: Orders;
  /** Without rules everybody may do everything. */
  readonly rules?: Rules;
  /** What the server sees to by itself. */
  readonly upkeep?: Upkeep;
  readonly actions?: CustomActions;
  /** What it puts in order before it answers anybody. */
  readonly atStart?: (services: Services) => void;
  /** What it looks after when it starts, and then every minute. */
  readonly everyMinute?: (services: Services) => void;
  readonly identify?: Identify;
  /** What a new server holds, by table id. A function is called only then, and may put files into the folder of the uploads. */
  readonly records?: Content | ((uploads: string) => Content | Promise<Content>);
  /** 0 takes a free one. */
  readonly port?: number;
  /** The folder that keeps everything. Without one nothing is left after `close`. */
  readonly data?: string;
  /** The folder of the exported web app, served on the same address. */
  readonly web?: string;
}

export async function startServer(options: ServerOptions): Promise<{ readonly url: string; readonly close: () => Promise<void> }> {
  const { definition, orders, rules, upkeep, actions = {}, atStart, everyMinute, identify, records: content = {}, port = 0, web } = options;
  const folder = options.data ?? mkdtempSync(join(tmpdir(), 'studio-'));
  const uploads = join(folder, 'uploads');
  mkdirSync(uploads, { recursive: true });

  const [datasourceId, datasource] = Object.entries(definition.datasources)[0]!;
  const tables = tablesOf(datasource, orders);
  const users = tables.get(datasource.usersTableId ?? '');
  const database = new Database(join(folder, 'studio.db'));
  createTables(database, tables);
  const records = new Records(database, tables, datasourceId, upkeep);
  const sessions = new Sessions(database, users, folder);
  if (database.isNew) await fill(new Records(database, tables, datasourceId), typeof content === 'function' ? await content(uploads) : content);
  const pushes = new Pushes(database);
  const deleteUnusedFiles = unusedFiles(database, tables, uploads);
  const services: Services = { definition, folder, uploads, database, records, users, sessions, pushes, rules, actions, identify };

  const app = new Hono();
  app.use(cors({ origin: '*', exposeHeaders: ['Date'], maxAge: 86_400 }));
  app.onError((error, context) => {
    if (error instanceof Refusal) return context.json(error.body, error.status);
    console.error(error);
    return context.json({ message: 'Something went wrong on the server. Please try again.' }, 500);
  });
  app.notFound(context => context.json({ message: 'There is nothing here.' }, 404));
  app.use((context, next) => sender.run(addressOf(context), next));
  app.use('/uploads/*', compress());
  app.route('/uploads', uploadRoutes(uploads));
  app.use(limitBody(2 ** 20, 'This is too much at once.'));
  app.use(async ({ req }, next) => {
    await next();
    // Reads are most of all requests, and leave no file behind.
    if (req.method !== 'GET') deleteUnusedFiles();
  });
  app.route(`/databases/${datasourceId}/tables`, recordRoutes(services));
  app.route(`/databases/${datasourceId}/sessions`, sessionRoutes(services));
  app.route(`/databases/${datasourceId}/custom_actions`, customActionRoutes(services));
  app.route('/values', valueRoutes(services));
  app.route('/', notificationRoutes(services));
  app.route('/', placeRoutes());
  app.route('/', reportRoutes(services));
  app.all('/databases/*', context => context.notFound());
  if (web) app.route('/', webRoutes(web));

  const server = createAdaptorServer({ fetch: app.fetch }) as Server;
  // Longer than browsers and phones hold on to an idle connection: a request on one that closes at that moment would be lost.
  server.keepAliveTimeout = 120_000;
  // For as long as the app waits for a large file to be sent on a slow line.
  server.requestTimeout = 600_000;
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve));
  // A start whose port is taken has failed by now: it must leave alone what the server there is doing.
  atStart?.(services);
  records.later.begin();
  const lookAfter = () => {
    try {
      everyMinute?.(services);
    } catch (error) {
      console.error(error);
    }
  };
  lookAfter();
  const clock = setInterval(lookAfter, 60_000);
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    async close() {
      clearInterval(clock);
      const closed = new Promise(resolve => server.close(resolve));
      server.closeAllConnections();
      await closed;
      records.later.stop();
      database.close();
      if (!options.data) rmSync(folder, { recursive: true });
    },
  };
}
