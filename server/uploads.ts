import { randomUUID } from 'node:crypto';
import { open, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { forgetPicture } from './pictures.ts';
import { type Body, receiveFile } from './receiveFile.ts';

/** A name that nobody guesses and that is never used again. */
export const nameUpload = (filename: string) => `${randomUUID()}-${filename.slice(-60).replace(/[^\w.-]+/g, '-')}`;
/** Such names, wherever they stand in a text. The first part is one file's alone. */
const names = /([\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})-[\w.-]+/g;
/** The uploads that a text names, by their first parts. */
export const uploadsIn = (text: string) => [...text.matchAll(names)].map(([name, id]) => [id!, name] as const);

export async function keepUpload(folder: string, filename: string, body: Body) {
  const url = nameUpload(filename);
  const file = await open(join(folder, url), 'wx');
  try {
    const size = await receiveFile(body, bytes => file.appendFile(bytes));
    return { url, size };
  } catch (error) {
    // What fitted of it would take the last room on a full disk, and then nobody could save anything.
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
