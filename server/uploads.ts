import { randomUUID } from 'node:crypto';
import { open, rm, statfs } from 'node:fs/promises';
import { join } from 'node:path';
import { forgetPicture } from './pictures.ts';
import { type Body, receiveFile } from './receiveFile.ts';
import { Refusal } from './refusal.ts';

/** A name that nobody guesses and that is never used again. */
export const nameUpload = (filename: string) => `${randomUUID()}-${filename.slice(-60).replace(/[^\w.-]+/g, '-')}`;
/** Such names, wherever they stand in a text. The first part is one file's alone. */
const names = /([\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})-[\w.-]+/g;
/** The uploads that a text names, by their first parts. */
export const uploadsIn = (text: string) => [...text.matchAll(names)].map(([name, id]) => [id!, name] as const);

/** In bytes, or a tenth of a small disk. */
const ROOM = 2 ** 30;
/** Anybody may send files. Where they took the last room, nobody could sign in or be checked in any more. */
async function leaveRoom(folder: string) {
  const { bavail, blocks, bsize } = await statfs(folder);
  if (bavail * bsize < Math.min(ROOM, (blocks * bsize) / 10)) throw new Refusal(507, 'There is no room left for files. Please tell your studio.');
}

export async function keepUpload(folder: string, filename: string, body: Body) {
  const url = nameUpload(filename);
  const file = await open(join(folder, url), 'wx');
  try {
    const size = await receiveFile(body, async bytes => {
      await leaveRoom(folder);
      await file.appendFile(bytes);
    });
    return { url, size };
  } catch (error) {
    await removeUpload(folder, url);
    throw error;
  } finally {
    await file.close();
  }
}

/** A picture goes in all its sizes. */
export async function removeUpload(folder: string, url: string) {
  const file = join(folder, url);
  await rm(file, { force: true });
  forgetPicture(file);
}
