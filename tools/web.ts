import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

export const root = join(import.meta.dirname, '..');
const sources = ['{lib,libraries,images,public}/**', '{bench,tools}/{*-entry.ts,*.tsx,define.ts}', 'package-lock.json', 'app.json', '*.config.js'];

/** The runtime on a definition that its server hands out needs no new build after a change of the studio's screens. */
const sourcesOf = (entry: string) => [
  ...sources,
  ...(entry === 'index.ts' ? ['index.ts', 'app/**'] : ['gallery/**', 'app/registry/{images,flags,version}.ts']),
];

/** What the web app is made from, as one short text: another one after any change. */
function stateOfSources(entry: string, settings: string) {
  const hash = createHash('sha256').update(entry).update(settings);
  for (const file of globSync(sourcesOf(entry), { cwd: root, exclude: name => name.endsWith('.test.ts') }).sort()) {
    const path = join(root, file);
    try {
      hash.update(file).update(readFileSync(path));
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EISDIR') throw error;
    }
  }
  return hash.digest('hex').slice(0, 16);
}

const builds = join(root, '.work');

/** The folder of the web app, built anew when its sources or settings changed. It stays for as long as this process runs. */
export async function buildWeb(entry = 'index.ts'): Promise<string> {
  const name = `web-${entry.replace(/\W+/g, '-')}`;
  const settings = Object.entries(process.env).filter(([key]) => key.startsWith('EXPO_PUBLIC_'));
  const folder = join(builds, `${name}-${stateOfSources(entry, JSON.stringify(settings.sort()))}`);
  mkdirSync(builds, { recursive: true });
  writeFileSync(`${folder}@${process.pid}`, '');
  removeUnused(name);
  if (existsSync(folder)) return folder;
  const unfinished = `${folder}@${process.pid}-unfinished`;
  await run('expo', ['export', '--platform', 'web', '--output-dir', unfinished], { ENTRY: entry });
  try {
    renameSync(unfinished, folder);
  } catch (error) {
    // Another run has built the same meanwhile.
    if (!existsSync(folder)) throw error;
    rmSync(unfinished, { recursive: true });
  }
  return folder;
}

/** Beside a build lies a file "build@process" for each process that has asked for it. */
function removeUnused(name: string) {
  const files = readdirSync(builds).filter(file => file.startsWith(`${name}-`));
  const claims = files.filter(file => isRunning(Number.parseInt(file.split('@')[1]!, 10)));
  for (const file of files)
    if (!claims.some(claim => claim === file || claim.startsWith(`${file}@`))) rmSync(join(builds, file), { recursive: true, force: true });
}

function isRunning(id: number) {
  try {
    return process.kill(id, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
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
