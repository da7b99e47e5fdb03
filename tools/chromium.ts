import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** The browser of the tests: from the setting CHROMIUM or the PATH. On Debian, root gets it installed. */
export function findChromium(): string {
  const found = process.env.CHROMIUM ?? onPath() ?? install();
  if (found) return found;
  throw Error('The journeys need Chromium. Install it (on Debian: sudo apt-get install chromium), or name it: CHROMIUM=/path/to/chromium npm test');
}

function install() {
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) return;
  console.log('Installing Chromium…');
  spawnSync('sh', ['-c', 'apt-get update && apt-get install -y chromium'], { stdio: ['ignore', 'ignore', 'inherit'] });
  return onPath();
}

function onPath() {
  for (const folder of (process.env.PATH ?? '').split(delimiter))
    for (const name of names) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {}
    }
}
