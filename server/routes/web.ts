import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import { Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';

/** Nobody else's page shows the app to have its buttons pressed unseen, and no script runs but the app's own. */
const guards = { 'Content-Security-Policy': "frame-ancestors 'self'; script-src 'self'", 'X-Content-Type-Options': 'nosniff' };

/** The exported web app. Any path that is no file of it opens the app. */
export function webRoutes(folder: string) {
  const files = new Set(
    readdirSync(folder, { recursive: true, withFileTypes: true }).flatMap(entry => (entry.isFile() ? join(entry.parentPath, entry.name) : [])),
  );
  const contents = new Map<string, Promise<Content>>();
  const routes = new Hono();

  routes.get('*', async context => {
    const asked = join(folder, context.req.path);
    const file = files.has(asked) ? asked : join(folder, 'index.html');
    if (!contents.has(file)) contents.set(file, load(file));
    const { body, zipped } = await contents.get(file)!;
    const zip = zipped && /\bgzip\b/.test(context.req.header('Accept-Encoding') ?? '');
    return context.body(zip ? zipped : body, 200, {
      ...guards,
      'Content-Type': getMimeType(file) ?? 'application/octet-stream',
      'Cache-Control': isHashed(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(zip && { 'Content-Encoding': 'gzip' }),
      ...(zipped && { Vary: 'Accept-Encoding' }),
    });
  });
  return routes;
}

/** Such a file has another name after any change. */
const isHashed = (file: string) => /[.-][0-9a-f]{32}\./.test(file);

interface Content {
  readonly body: Uint8Array<ArrayBuffer>;
  readonly zipped?: Uint8Array<ArrayBuffer>;
}

async function load(file: string): Promise<Content> {
  const body = await readFile(file);
  const packed = /\.(png|jpe?g|gif|webp|woff2?|mp[34]|m4a)$/.test(file);
  return { body, zipped: packed ? undefined : await promisify(gzip)(body) } as Content;
}
