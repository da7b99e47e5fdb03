import type { ImageContentFit } from 'expo-image';

const fits: { readonly [imageResize: string]: ImageContentFit } = { contain: 'contain', stretch: 'fill', center: 'none' };

/** How a picture fills its frame. */
export const fitOf = ({ imageResize }: { readonly imageResize?: string }): ImageContentFit => fits[imageResize!] ?? 'cover';
