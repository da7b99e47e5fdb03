import { mkdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { pictureOf } from '../pictures.ts';
import { Refusal } from '../refusal.ts';
import { keepUpload } from '../uploads.ts';

/** Of a picture, in pixels. No screen shows more, and a whole one can take gigabytes to turn upright. */
const LARGEST_SIDE = 4096;

const mediaTypes: { readonly [extension: string]: string } = { wav: 'audio/wav', m4a: 'audio/mp4', mov: 'video/quicktime', heic: 'image/heic' };
/** What is shown as what it is: nothing that runs a script. */
function typeOf(name: string) {
  const type = mediaTypes[name.slice(name.lastIndexOf('.') + 1).toLowerCase()] ?? getMimeType(name) ?? '';
  return /^(image\/(?!svg)|audio\/|video\/|text\/plain|application\/pdf)/.test(type) ? type : 'application/octet-stream';
}

/** Files that people add, and pictures in the size in which they are shown. */
export function uploadRoutes(folder: string) {
  mkdirSync(folder, { recursive: true });
  const routes = new Hono();

  routes.post('/', async context => context.json(await keepUpload(folder, context.req.query('filename') ?? '', context.req.raw.body ?? []), 201));

  routes.use('/:name', async (context, next) => {
    await next();
    context.header('X-Content-Type-Options', 'nosniff');
    if (context.res.ok && !context.res.headers.has('Cache-Control')) context.header('Cache-Control', 'public, max-age=31536000, immutable');
  });

  // Pictures upright, and as small as they are shown. What they are their bytes tell: phones call a JPEG ".heic".
  routes.get('/:name', async (context, next) => {
    const { w, h, dpr = '1', fit } = context.req.query();
    const sideOf = (asked?: string) => Math.max(0, Math.min(LARGEST_SIDE, Math.ceil(Number(asked) * Number(dpr)))) || LARGEST_SIDE;
    const file = join(folder, basename(context.req.param('name')));
    const order = { file, width: sideOf(w), height: sideOf(h), crop: fit === 'crop' && !!w && !!h };
    try {
      const picture = await pictureOf(order);
      if (picture) return context.body(picture.data, 200, { 'Content-Type': picture.type });
    } catch {
      // A few kilobytes can hold so large a picture that it ends the app of everybody in whose lists it stands.
      if (w) throw new Refusal(404, 'This picture can not be drawn.');
      // It goes out as the file that it is. The next time it may be drawn: its process can end at any moment.
      context.header('Cache-Control', 'no-cache');
    }
    return next();
  });

  routes.get(
    '/:name',
    serveStatic({
      root: folder,
      rewriteRequestPath: path => path.slice(path.lastIndexOf('/')),
      onFound: (path, context) => context.header('Content-Type', typeOf(path)),
    }),
    () => {
      throw new Refusal(404, 'This file no longer exists.');
    },
  );
  return routes;
}
