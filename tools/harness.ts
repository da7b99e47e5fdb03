import { cpSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { AppDefinition } from '../lib/definition/app.ts';
import { startServer } from '../server/start.ts';
import { openPage } from './browser.ts';
import { buildWeb } from './web.ts';

type DataRecord = { readonly [field: string]: unknown };
interface Options {
  readonly definition: AppDefinition;
  /** What the collections hold, by table id. */
  readonly records?: { readonly [tableId: string]: readonly DataRecord[] };
  /** A record of the users table, with its e-mail address and password: the app starts signed in. */
  readonly user?: DataRecord;
}

/** The web app of `startApp`. */
export const buildHarness = () => buildWeb('tools/harness-entry.ts');

/** Puts the web app into a folder, with a definition as it stands in the sources now. */
export async function stage(definition: AppDefinition, folder: string): Promise<string> {
  cpSync((process.env.WEB_HARNESS ??= await buildHarness()), folder, { recursive: true });
  mkdirSync(join(folder, 'harness'));
  for (const [name, content] of Object.entries({ definition, session: {} })) writeFileSync(join(folder, 'harness', `${name}.json`), JSON.stringify(content));
  return folder;
}

/** The runtime on a definition of its own, in a browser, against a fresh server that allows every request. */
export async function startApp({
  definition,
  records,
  user,
}: Options): Promise<{ page: Page; server: Awaited<ReturnType<typeof startServer>>; close: () => Promise<void> }> {
  const [[datasourceId, { usersTableId = '' }]] = Object.entries(definition.datasources) as [[string, { usersTableId?: string }]];
  const all = user ? { ...records, [usersTableId]: [...(records?.[usersTableId] ?? []), user] } : records;
  // The journeys have it built before the first of them.
  process.env.WEB_HARNESS ??= await buildHarness();
  const server = await startServer({ definition, records: all, port: 0, web: process.env.WEB_HARNESS });
  const session = user && (await signIn(`${server.url}/databases/${datasourceId}/sessions`, user));
  const page = await openPage(server.url, {}, { '/harness/definition.json': definition, '/harness/session.json': session ? { [datasourceId]: session } : {} });
  return {
    page,
    server,
    close: async () => {
      await page.context().close();
      await server.close();
    },
  };
}

async function signIn(url: string, { email, password }: DataRecord): Promise<string> {
  const reply = await fetch(url, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify({ email, password }) });
  if (!reply.ok) throw Error(`Could not sign ${email} in: ${await reply.text()}`);
  return ((await reply.json()) as { token: string }).token;
}
