import { createReadStream } from 'node:fs';
import { text } from 'node:stream/consumers';
import { type Order, type Picture, paint } from './paint.ts';

/** How files begin that are drawn: JPEG, PNG, WebP, GIF, AVIF and whatever may be an SVG. */
const drawable = /^(\xff\xd8\xff|\x89PNG|RIFF....WEBP|GIF8|....ftypavif|(\xef\xbb\xbf)?\s*<)/s;
/** For all that is kept, in bytes. */
const ROOM = 100 * 2 ** 20;
/** By file and size, the latest asked for at the end. */
const kept = new Map<string, { readonly picture: Promise<Picture | undefined>; bytes: number }>();

/**
 * A picture upright, and as small as it is shown. On the evening of a show hundreds of phones ask for the same few, so each size is drawn once.
 * Nothing for a file of another kind.
 */
export function pictureOf(order: Order): Promise<Picture | undefined> {
  const key = `${order.file}\n${[order.width, order.height, order.crop]}`;
  const entry = kept.get(key) ?? { picture: keep(key, draw(order)), bytes: 0 };
  kept.delete(key);
  kept.set(key, entry);
  return entry.picture;
}

/** Makes room for a picture once it is there. What can't be drawn isn't kept. */
async function keep(key: string, drawn: Promise<Picture | undefined>) {
  let picture: Picture | undefined;
  try {
    return (picture = await drawn);
  } finally {
    const entry = kept.get(key);
    if (!picture) kept.delete(key);
    else if (entry) entry.bytes = picture.data.length;
    let bytes = 0;
    for (const [key, entry] of [...kept].reverse()) if ((bytes += entry.bytes) > ROOM) kept.delete(key);
  }
}

/** Music and documents wait for no picture. Only the first signs are read here: to ask an SVG for its size can take as long as to draw it. */
async function draw(order: Order): Promise<Picture | undefined> {
  const start = await text(createReadStream(order.file, { encoding: 'latin1', end: 99 }));
  return drawable.test(start) ? paint(order) : undefined;
}

/** Forgets a file in all its sizes. */
export function forgetPicture(file: string) {
  for (const key of kept.keys()) if (key.startsWith(`${file}\n`)) kept.delete(key);
}
