import type { Context } from '../../bindings/context.ts';
import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import { getImageURL } from '../../bindings/images.ts';
import type { Services } from '../../data/services.ts';
import type { ImageBinding } from '../../definition/binding.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

/** A bundled image is a number on phones. */
type Address = string | number | undefined;
type Find = (object: ObjectDefinition, context: Context, scale: number) => Address;

/** Where an object's image comes from. `scale`: device pixels to a point. */
export const getAddress: Find = (object, context, scale) => (finders[object.attributes?.imageType] ?? getOwn)(object, context, scale);

const finders: { readonly [imageType: string]: Find } = {
  url({ attributes = {} }, context) {
    const { imageURL, imageBinding } = attributes;
    if (!Array.isArray(imageURL)) return imageURL;
    return getImageURL(evaluateBinding(imageURL, context), context.services) ?? getPlaceholder(imageBinding, context.services);
  },
  dynamic(object, context, scale) {
    const { imageBinding } = object.attributes!;
    const [value] = [evaluateBinding(imageBinding, context)].flat();
    const found = getImageURL(value, context.services) ?? getPlaceholder(imageBinding, context.services);
    return found ?? (imageBinding?.options ? getOwn(object, context, scale) : undefined);
  },
};

/** What a binding shows while it has no image. */
export function getPlaceholder(binding: ImageBinding | undefined, { getAssetURL }: Services): Address {
  const { placeholderImageEnabled, placeholderImage } = binding?.options ?? {};
  return placeholderImageEnabled && placeholderImage ? getAssetURL(placeholderImage) : undefined;
}

/** A binding of the object itself, else the image that was drawn for it. */
const getOwn: Find = (object, context, scale) => {
  const { dataBinding, attributes = {}, imageId } = object;
  if (dataBinding?.bindingType === 'setImage') {
    const bound = getImageURL(getObjectBinding(object, context), context.services);
    if (bound || !dataBinding.includeDefault) return bound;
  }
  const densities = byFitness(scale);
  const name = imageId ? `${imageId}@${densities[0]}x.png` : densities.map(density => attributes[`filename${density}x`]).find(Boolean);
  return name && context.services.getAssetURL(name.url ?? name);
};

/** Rather too many pixels than too few. */
const byFitness = (scale: number) => [...[1, 2, 3].filter(density => density >= scale), ...[3, 2, 1].filter(density => density < scale)];
