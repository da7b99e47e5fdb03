import type vm from 'node:vm';
import { afterAll, beforeAll } from 'vitest';
import { datasourceId } from '../app/registry/datasource.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import { expo as manifest } from '../app.json';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import { approach } from '../tools/approach.ts';
import { linkTo } from '../tools/link.ts';
import { bundle } from './bundle.ts';
import { Phone } from './phone.ts';

export const owner = { email: 'owner@north.example', password: demoPassword() };

/** Phones with the studio app, all on one server with the sample data. */
export function usePhones(os: 'ios' | 'android') {
  let server: Awaited<ReturnType<typeof startStudio>>;
  let script: vm.Script;
  let token: string;
  const phones: Phone[] = [];
  const first: { [tableId: string]: Promise<number> } = {};
  const recordOf = (tableId: string) => (first[tableId] ??= ask(`${base()}/tables/${tableId}?limit=1`, undefined, { token }).then(({ data }) => data[0]?.id));
  const base = () => `${server.url}/databases/${datasourceId}`;

  beforeAll(async () => {
    server = await startStudio({ port: 0, data: undefined });
    script = await bundle(os, server.url);
    token = (await ask(`${base()}/sessions`, owner)).data.token;
  });
  afterAll(async () => {
    for (const phone of phones) phone.stop();
    await server?.close();
  });

  const start = async (options: { readonly url?: string; readonly secrets?: { readonly [key: string]: string } } = {}) => {
    const phone = new Phone({ os, script, manifest, ...options });
    phones.push(phone);
    await phone.rest();
    return phone;
  };
  return {
    /** On which the app has just been installed. */
    start,
    /** On which the studio's owner is signed in. */
    startAsOwner: (url?: string) => start({ url, secrets: { [`SESSION_TOKEN-${datasourceId}`]: token } }),
    /** A link to a screen, with a record for each that it is about. */
    async linkTo(key: ScreenKey) {
      const [id] = screens[key];
      const { tables } = approach(id);
      const records = await Promise.all(tables.map(async tableId => [tableId, await recordOf(tableId)] as const));
      return linkTo(`${manifest.scheme}://open`, id, Object.fromEntries(records));
    },
  };
}
