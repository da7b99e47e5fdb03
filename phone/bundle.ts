import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import vm from 'node:vm';
import { run } from '../tools/web.ts';

/** In place of the server's, which is another one each time: so the bundler finds its work of last time again. */
const ADDRESS = 'https://studio.invalid';

/** The app for a system as the stores get it, but readable, and with the address of its server. */
export async function bundle(os: 'ios' | 'android', server: string) {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const file = join(folder, `${os}.js`);
  const options = ['--platform', os, '--entry-file', 'index.ts', '--dev', 'false', '--minify', 'false', '--bundle-output', file];
  // People copy addresses with a slash at the end, and the app has to do without it.
  await run('expo', ['export:embed', ...options], { EXPO_PUBLIC_SERVER_URL: `${ADDRESS}/` });
  const script = readFileSync(file, 'utf8').replaceAll(ADDRESS, server);
  rmSync(folder, { recursive: true });
  return new vm.Script(script, { filename: `${os}.js` });
}
