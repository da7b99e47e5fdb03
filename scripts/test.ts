// Everything that has to hold before a change lands. Words after "npm test" choose journeys and unit tests by their file's name.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { findChromium } from '../tools/chromium.ts';
import { root } from '../tools/web.ts';

const only = process.argv.slice(2);
process.env.CHROMIUM = findChromium();

const step = (command: string, ...args: string[]) =>
  new Promise<boolean>(resolve => {
    const started = performance.now();
    const output: Buffer[] = [];
    const child = spawn(join(root, 'node_modules/.bin', command), args, { cwd: root });
    child.stdout.on('data', chunk => output.push(chunk));
    child.stderr.on('data', chunk => output.push(chunk));
    child.on('close', code => {
      console.log(`${code ? '✗' : '✓'} ${command} ${args.join(' ')} (${((performance.now() - started) / 1000).toFixed(1)} s)`);
      if (code) console.log(Buffer.concat(output).toString());
      resolve(code === 0);
    });
  });

const checks = only.length ? [] : [step('tsc'), step('biome', 'check', '--error-on-warnings', '.')];
const passed = [...(await Promise.all(checks)), await step('vitest', 'run', ...only, '--silent=passed-only')];
process.exit(passed.every(Boolean) ? 0 : 1);
