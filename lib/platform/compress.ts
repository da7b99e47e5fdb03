import type { Photo } from './photos.ts';

/** The phone's picker has done so already. */
export const compress = async (photo: Photo, _quality: number): Promise<Photo> => photo;
