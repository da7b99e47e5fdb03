import type { Services } from '../data/services.ts';

interface ImageSize {
  readonly width: number;
  readonly height: number;
  /** Device pixels to a point. */
  readonly scale: number;
  /** Fills the size instead of fitting into it. */
  readonly cover: boolean;
}

const isAddress = (path: string) => /^(https?|file|data|blob|content|ph|assets-library):/i.test(path);

/** The path of a stored file, or the address of a file that lies elsewhere. */
function pathOf(value: unknown): string | undefined {
  const { uri, url = value } = Object(value) as { uri?: unknown; url?: unknown };
  const path = uri ?? url;
  return typeof path === 'string' && path ? path : undefined;
}

/** Where a stored file can be fetched. */
export function getFileURL(file: unknown, { getFileUploadsBaseURL }: Pick<Services, 'getFileUploadsBaseURL'>): string | undefined {
  const path = pathOf(file);
  return path && !isAddress(path) ? `${getFileUploadsBaseURL()}/${path}` : path;
}

/** Where an image can be fetched, upright. */
export function getImageURL(image: unknown, { getImageUploadsBaseURL }: Pick<Services, 'getImageUploadsBaseURL'>): string | undefined {
  const path = pathOf(image);
  const uploads = `${getImageUploadsBaseURL()}/`;
  const address = path && !isAddress(path) ? `${uploads}${path}?orient` : path;
  return address?.startsWith(uploads) ? address : address?.replace(/^http:/i, 'https:');
}

/** The address of an image no larger than it is shown. Only uploaded ones come in other sizes. */
export function resizeImage(address: string, { width, height, scale, cover }: ImageSize, { getImageUploadsBaseURL }: Pick<Services, 'getImageUploadsBaseURL'>) {
  if (!address.startsWith(`${getImageUploadsBaseURL()}/`)) return address;
  return `${address}${address.includes('?') ? '&' : '?'}w=${Math.ceil(width)}&h=${Math.ceil(height)}&dpr=${scale}${cover ? '&fit=crop' : ''}`;
}
