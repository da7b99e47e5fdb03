// Live reload, in the browser and on a phone of the same network, against a studio server of its own.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { startStudio } from '../server/studio/start.ts';
import { root } from './web.ts';

const { url } = await startStudio({ port: Number(process.env.PORT ?? 3000) });
console.log(`Studio server ready at ${url}`);
const expo = spawn(join(root, 'node_modules/.bin/expo'), ['start', ...process.argv.slice(2)], { cwd: root, stdio: 'inherit' });
expo.on('close', code => process.exit(code ?? 0));
