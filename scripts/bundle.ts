// The apps for Android and iOS as bytecode, in dist/.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from '../tools/web.ts';

// Without an address a phone would ask itself, and phones let the stores' apps talk over https only.
if (!/^https:\/\/[^/]/.test(process.env.EXPO_PUBLIC_SERVER_URL ?? '')) {
  console.error('Say which server the apps talk to, by its https address: EXPO_PUBLIC_SERVER_URL=https://studio.example npm run bundle');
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
