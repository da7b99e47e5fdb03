// Live reload, in the browser and on a phone of the same network, against a studio server of its own.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { listen } from '../server/listen.ts';
import { startStudio } from '../server/studio/start.ts';
import { root } from '../tools/web.ts';

const { url } = await listen(port => startStudio({ port }));
console.log(`Studio server ready at ${url}`);
const env = { ...process.env, EXPO_PUBLIC_SERVER_PORT: new URL(url).port };
const expo = spawn(join(root, 'node_modules/.bin/expo'), ['start', ...process.argv.slice(2)], { cwd: root, stdio: 'inherit', env });
expo.on('close', code => process.exit(code ?? 0));
