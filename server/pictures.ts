import sharp from 'sharp';
import { heavy } from './heavy.ts';

interface Size {
  readonly width?: number;
  readonly height?: number;
  /** Fills the size, and loses what stands out. */
  readonly crop: boolean;
}
interface Picture {
  readonly type: string;
  readonly data: Uint8Array<ArrayBuffer>;
}

// It would hold the last hundred files open, and all of a large photo in memory for each size.
sharp.cache(false);

const drawable: ReadonlySet<string> = new Set(['jpeg', 'png', 'webp', 'svg']);
/** For all that is kept, in bytes. */
const ROOM = 100 * 2 ** 20;
/** By file and size, the latest asked for at the end. */
const kept = new Map<string, { readonly picture: Promise<Picture>; bytes: number }>();

/** A picture upright, and as small as it is shown. On the evening of a show hundreds of phones ask for the same few, so each size is drawn once. */
export function pictureOf(file: string, size: Size): Promise<Picture> {
  const key = `${file}\n${[size.width, size.height, size.crop]}`;
  const entry = kept.get(key) ?? { picture: keep(key, draw(file, size)), bytes: 0 };
  kept.delete(key);
  kept.set(key, entry);
  return entry.picture;
}

/** Makes room for a picture once it is there. One that can't be drawn isn't kept. */
async function keep(key: string, drawn: Promise<Picture>) {
  try {
    const picture = await drawn;
    const entry = kept.get(key);
    if (entry) entry.bytes = picture.data.length;
    let bytes = 0;
    for (const [key, entry] of [...kept].reverse()) if ((bytes += entry.bytes) > ROOM) kept.delete(key);
    return picture;
  } catch (error) {
    kept.delete(key);
    throw error;
  }
}

async function draw(file: string, { width, height, crop }: Size): Promise<Picture> {
  const { format = '' } = await sharp(file).metadata();
  if (!drawable.has(format)) throw Error(`A file of the format "${format}" is not drawn.`);
  const size = { width, height, fit: crop ? 'cover' : 'inside', withoutEnlargement: true } as const;
  const { data, info } = await heavy.picture(() => sharp(file).autoOrient().resize(size).toBuffer({ resolveWithObject: true }));
  return { type: `image/${info.format}`, data: new Uint8Array(data) };
}

/** Forgets a file in all its sizes. */
export function forgetPicture(file: string) {
  for (const key of kept.keys()) if (key.startsWith(`${file}\n`)) kept.delete(key);
}
