import type { ImageBinding, Value } from '../definition/binding.ts';
import type { Picture } from '../definition/library.ts';
import type { ManifestProp, ValueType } from '../definition/manifest.ts';
import type { Context } from './context.ts';
import { parseStringToNumber } from './formulas.ts';
import { getFileURL, getImageURL } from './images.ts';
import { normalizeColor } from './theme.ts';

type Attributes = { readonly [name: string]: any };
type Format = (value: any, context: Context, binding: Value, values: Attributes) => unknown;

/** An image that came with the app, and not with a record. */
const isOwnImage = (binding: Value) => !binding || (binding as ImageBinding).imageType === 'uploaded';

function getPicture(value: unknown, { services }: Context, binding: Value): Picture | undefined {
  if (isOwnImage(binding) && typeof value === 'string' && !value.includes(':')) return toPicture(services.getAssetURL(value));
  const { placeholderImageEnabled, placeholderImage } = (binding as ImageBinding | undefined)?.options ?? {};
  const standIn = toPicture(placeholderImageEnabled && placeholderImage ? services.getAssetURL(placeholderImage) : undefined);
  const uri = getImageURL(value, services);
  return uri ? { uri, ...(standIn && { standIn }) } : standIn;
}
const toPicture = (address: string | number | undefined): Picture | undefined => (typeof address === 'string' ? { uri: address } : address);

const formats: { readonly [type in ValueType]?: Format } = {
  text: value => (typeof value === 'object' ? undefined : String(value)),
  number: parseStringToNumber,
  color: (value, { services }, _, values) => normalizeColor(value, services.getApp().branding, values),
  image: (value, context, binding) => (Array.isArray(value) ? value.map(image => getPicture(image, context, binding)) : getPicture(value, context, binding)),
  video: (value, { services }) => ({ uri: getFileURL(value, services) }),
  list: value => (Array.isArray(value) ? value : undefined),
};

const asIs: Format = value => value;

/** A value as a component of a library receives it. `values` are the attributes around it, to which a colour may refer. */
export function formatLibraryValue(value: unknown, { type }: ManifestProp, binding: Value, values: Attributes, context: Context): unknown {
  // An image may have another one that stands in for it.
  if ((value ?? null) === null && type !== 'image') return undefined;
  return (formats[type] ?? asIs)(value, context, binding, values);
}
