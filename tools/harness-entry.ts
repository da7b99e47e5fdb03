import { flags } from '../app/registry/flags.ts';
import { images } from '../app/registry/images.ts';
import { version } from '../app/registry/version.ts';
import type { Datasource } from '../lib/definition/app.ts';
import { device } from '../lib/platform/device.ts';
import { settings } from '../lib/shell/settings.ts';
import { startRunner } from '../lib/shell/start.tsx';
import { player } from '../libraries/audio-player/src/player.ts';
import { components } from '../libraries/components.ts';
import { fonts } from '../libraries/fonts.ts';
import { Probe } from './Probe.tsx';

const read = (name: string) => fetch(`/harness/${name}.json`).then(reply => reply.json());

/** The runtime on the definition that its server hands out, signed in where there is a session. */
async function start() {
  const [app, session] = await Promise.all([read('definition'), read('session')]);
  for (const [datasourceId, token] of Object.entries<string>(session)) await device.secrets.set(`SESSION_TOKEN-${datasourceId}`, token);
  // A server without accounts knows no devices.
  const skipNotifications = !Object.values<Datasource>(app.datasources ?? {}).some(({ usersTableId }) => usersTableId);
  startRunner({ app, libraries: { ...components, probe: { Probe } }, images, flags, version, settings, fonts, skipNotifications, onSignOut: player.stop });
}
void start();
