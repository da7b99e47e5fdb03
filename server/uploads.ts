import { randomUUID } from 'node:crypto';
import { rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { forgetPicture } from './pictures.ts';

/** A name that nobody guesses and that is never used again. */
export const nameUpload = (filename: string) => `${randomUUID()}-${filename.slice(-60).replace(/[^\w.-]+/g, '-')}`;
/** Such names, wherever they stand in a text. The first part is one file's alone. */
const names = /([\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})-[\w.-]+/g;
/** The uploads that a text names, by their first parts. */
export const uploadsIn = (text: string) => [...text.matchAll(names)].map(([name, id]) => [id!, name] as const);

export async function keepUpload(folder: string, filename: string, bytes: Uint8Array) {
  const url = nameUpload(filename);
  try {
    await writeFile(join(folder, url), bytes);
  } catch (error) {
    // What fitted of it would take the last room on a full disk, and then nobody could save anything.
    await removeUpload(folder, url);
    throw error;
  }
  return { url, size: bytes.length };
}

/** A picture goes in all its sizes. */
export async function removeUpload(folder: string, url: string) {
  const file = join(folder, url);
  await rm(file, { force: true });
  forgetPicture(file);
}
