import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

export const root = join(import.meta.dirname, '..');
const sources = [
  'index.ts',
  '{app,gallery,lib,libraries,images,public}/**',
  '{bench,journeys}/{*-entry.ts,*.tsx,define.ts}',
  'package-lock.json',
  'app.json',
  '*.config.js',
];

/** What the web app is made from, as one short text: another one after any change. */
function stateOfSources(settings: string) {
  const hash = createHash('sha256').update(settings);
  for (const file of globSync(sources, { cwd: root, exclude: name => name.endsWith('.test.ts') }).sort()) {
    const path = join(root, file);
    try {
      hash.update(file).update(readFileSync(path));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EISDIR') throw error;
    }
  }
  return hash.digest('hex').slice(0, 16);
}

/** The folder of the web app, built anew when its sources or settings changed. */
export async function buildWeb(entry = 'index.ts'): Promise<string> {
  const name = entry.replace(/\W+/g, '-');
  const settings = Object.entries(process.env).filter(([key]) => key.startsWith('EXPO_PUBLIC_'));
  const folder = join(root, '.work', `web-${name}-${stateOfSources(JSON.stringify([entry, settings.sort()]))}`);
  if (existsSync(folder)) return folder;
  const unfinished = `${folder}.${process.pid}`;
  await run('expo', ['export', '--platform', 'web', '--output-dir', unfinished], { ENTRY: entry });
  // A server may still be serving the one before.
  for (const old of globSync(join(root, `.work/web-${name}-*`)))
    if (statSync(old).mtimeMs < Date.now() - 86_400_000) rmSync(old, { recursive: true, force: true });
  try {
    renameSync(unfinished, folder);
  } catch (error) {
    // Another run has built the same meanwhile.
    if (!existsSync(folder)) throw error;
    rmSync(unfinished, { recursive: true });
  }
  return folder;
}

/** Runs a package's command without a look for a network. What it prints is shown only when it fails. */
export async function run(command: string, args: readonly string[], env: { readonly [name: string]: string } = {}) {
  const options = { cwd: root, env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', ...env }, maxBuffer: 1e8 };
  try {
    return (await promisify(execFile)(join(root, 'node_modules/.bin', command), args, options)).stdout;
  } catch (error) {
    const { stdout, stderr } = error as { stdout?: string; stderr?: string };
    throw Error(`${command} ${args[0]} failed:\n${stdout ?? ''}${stderr || (stdout ? '' : error)}`);
  }
}
