// The apps for Android and iOS as bytecode, in dist/.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from '../tools/web.ts';
import { faultOfAddress } from './serverAddress.js';

const fault = faultOfAddress();
if (fault) {
  console.error(fault);
  process.exit(1);
}

rmSync(join(root, 'dist'), { recursive: true, force: true });
const output = await run('expo', ['export', '--platform', 'android', '--platform', 'ios', '--output-dir', 'dist']);
console.log(
  output
    .split('\n')
    .filter(line => /\.hbc|Exported/.test(line))
    .join('\n'),
);
