import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll } from 'vitest';
import { app } from '../app/registry/app.ts';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import { fieldsOf, type TableKey, type Values } from '../server/studio/keys.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import { openPage } from './browser.ts';
import { stage } from './harness.ts';
import { linkTo } from './link.ts';
import { Person } from './person.ts';

/** The studio app, with its screens as they stand in the sources now. The journeys of a file share one server with the sample data. */
export function useStudio(getWeb = (folder: string) => stage(app, folder)) {
  const data = mkdtempSync(join(tmpdir(), 'journey-'));
  let server: Awaited<ReturnType<typeof startStudio>>;
  beforeAll(async () => {
    server = await startStudio({ port: 0, data, web: await getWeb(join(data, 'web')) });
  });
  afterAll(async () => {
    await server.close();
    rmSync(data, { recursive: true });
  });
  return {
    /** Somebody with a phone of their own, signed in if they say who they are. */
    async visit(email?: string, password?: string): Promise<Person> {
      const person = new Person(await openPage(server.url));
      if (email) {
        await person.tap('Make an Entrance');
        await signIn(person, email, password);
      }
      return person;
    },
    /** Follows a link to a screen, with the records that it is about. */
    open: (person: Person, key: ScreenKey, records: { readonly [table in TableKey]?: number } = {}) => {
      const byId = Object.entries(records).map(([table, id]) => [schema[table as TableKey].id, id]);
      return person.page.goto(linkTo(server.url, screens[key][0], Object.fromEntries(byId)));
    },
    /** Does in somebody's name what would be a long way through the screens. */
    async as(email: string) {
      const base = `${server.url}/databases/${datasourceId}`;
      const { token } = (await ask(`${base}/sessions`, { email, password: demoPassword() })).data;
      const send = async (method: string, table: TableKey, path = '', body?: unknown) => {
        const { status, data } = await ask(`${base}/tables/${schema[table].id}${path}`, body, { token, method });
        if (status >= 300) throw Error(`${method} ${table}: ${JSON.stringify(data)}`);
        return data;
      };
      return {
        all: (table: TableKey): Promise<any[]> => send('GET', table),
        create: <K extends TableKey>(table: K, values: Values<K>): Promise<any> => send('POST', table, '', fieldsOf(table, values)),
        change: <K extends TableKey>(table: K, id: number, values: Values<K>): Promise<any> => send('PUT', table, `/${id}`, fieldsOf(table, values)),
      };
    },
    /** What was mailed to somebody. */
    mailsTo: (email: string): readonly string[] => {
      const outbox = join(data, 'outbox');
      return readdirSync(outbox)
        .map(name => readFileSync(join(outbox, name), 'utf8'))
        .filter(mail => mail.startsWith(`To: ${email}\n`));
    },
  };
}

export async function signIn(person: Person, email: string, password = demoPassword()) {
  await person.fill({ Email: email, Password: password });
  await person.tap('Login');
}
