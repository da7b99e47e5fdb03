import type { Page } from 'playwright-core';
import { afterAll, beforeAll } from 'vitest';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import { closeBrowser, openPage } from './browser.ts';

/** The studio app as people have it. The journeys of a file share one server with the sample data. */
export function useStudio() {
  let server: Awaited<ReturnType<typeof startStudio>>;
  beforeAll(async () => void (server = await startStudio({ port: 0, data: undefined, web: process.env.WEB_APP })));
  afterAll(async () => {
    await closeBrowser();
    await server.close();
  });
  return {
    open: () => openPage(server.url),
    /** Asks the server for a table's records, or one of them, as somebody else would. */
    as: async (email: string) => {
      const { data } = await ask(`${server.url}/databases/${datasourceId}/sessions`, { email, password: 'showtime' });
      return (table: keyof typeof schema, path = '', body?: unknown, method?: string) =>
        ask(`${server.url}/databases/${datasourceId}/tables/${schema[table].id}${path}`, body, { token: data.token, method }).then(({ data }) => data);
    },
  };
}

/** What stands on the screen on top, not on the one beneath it. */
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
export const fill = (page: Page, label: string, text: string) => page.getByLabel(label, { exact: true }).last().fill(text);

export async function signIn(page: Page, email: string, password = 'showtime') {
  await press(page, 'MAKE AN ENTRANCE');
  await fill(page, 'Email', email);
  await fill(page, 'Password', password);
  await press(page, 'LOGIN');
}
