import { base64Of } from './readFile.web.ts';

/** Browsers hand over a photo as the camera took it, which is more than a backstage network carries. */
export async function compress(uri: string, base64: string, quality: number): Promise<string> {
  const file = await (await fetch(uri)).blob();
  if (file.type !== 'image/jpeg') return base64;
  // A phone may lack the memory for that, or have no canvas as large as its photos.
  const smaller = await redraw(file, quality).catch(() => file);
  return smaller.size < file.size ? base64Of(smaller) : base64;
}

async function redraw(photo: Blob, quality: number): Promise<Blob> {
  const image = await createImageBitmap(photo);
  const canvas = new OffscreenCanvas(image.width, image.height);
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}
