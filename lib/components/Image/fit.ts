const fits = { contain: 'contain', stretch: 'fill', center: 'none' } as const;

/** How a picture fills its frame. */
export const fitOf = ({ imageResize }: { readonly imageResize?: string }): 'cover' | 'contain' | 'fill' | 'none' =>
  fits[imageResize as keyof typeof fits] ?? 'cover';
