import type { Photo } from './photos.ts';
import { readFile } from './readFile.web.ts';

/** Browsers hand over a photo as the camera took it, which is more than a backstage network carries. */
export async function compress(photo: Photo, quality: number): Promise<Photo> {
  const file = await (await fetch(photo.uri)).blob();
  if (file.type !== 'image/jpeg') return photo;
  const image = await createImageBitmap(file);
  const canvas = new OffscreenCanvas(image.width, image.height);
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  const smaller = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  if (smaller.size >= file.size) return photo;
  const uri = URL.createObjectURL(smaller);
  return { ...photo, uri, base64: await readFile(uri) };
}
