import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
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
    const encoding = isPacked(file) ? undefined : encodings.find(name => context.req.header('Accept-Encoding')?.includes(name));
    const key = `${file} ${encoding}`;
    if (!contents.has(key)) contents.set(key, load(file, encoding));
    return context.body(await contents.get(key)!, 200, {
      ...guards,
      'Content-Type': getMimeType(file) ?? 'application/octet-stream',
      'Cache-Control': isHashed(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ...(encoding && { 'Content-Encoding': encoding }),
      ...(!isPacked(file) && { Vary: 'Accept-Encoding' }),
    });
  });
  return routes;
}

/** Such a file has another name after any change. */
const isHashed = (file: string) => /[.-][0-9a-f]{32}\./.test(file);

type Content = Uint8Array<ArrayBuffer>;

const isPacked = (file: string) => /\.(png|jpe?g|gif|webp|woff2?|mp[34]|m4a)$/.test(file);

/** The tighter one first: on a slow line every kilobyte of the app is waited for. A higher quality takes seconds for a few kilobytes less. */
const packers = {
  br: (body: Content) => promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify(gzip),
};
type Encoding = keyof typeof packers;
const encodings = Object.keys(packers) as readonly Encoding[];

async function load(file: string, encoding?: Encoding): Promise<Content> {
  const body = await readFile(file);
  return (encoding ? await packers[encoding](body) : body) as Content;
}
