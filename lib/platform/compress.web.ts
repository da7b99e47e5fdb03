import { base64Of } from './readFile.web.ts';

/** Browsers hand over a photo as the camera took it, which is more than a backstage network carries. */
export async function compress(uri: string, base64: string, quality: number): Promise<string> {
  const file = await (await fetch(uri)).blob();
  if (file.type !== 'image/jpeg') return base64;
  const image = await createImageBitmap(file);
  const canvas = new OffscreenCanvas(image.width, image.height);
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  const smaller = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  return smaller.size < file.size ? base64Of(smaller) : base64;
}
