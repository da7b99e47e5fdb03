import type { Branding } from '../definition/app.ts';
import { contrastOf } from '../definition/colors.ts';
import type { Shadow } from '../definition/form.ts';
import type { ManifestProp } from '../definition/manifest.ts';

type Attributes = { readonly [name: string]: any };

/** For an app that says nothing of its looks. */
export const defaultBranding: Branding = {
  primary: '#3f51b5',
  primaryDark: '#303f9f',
  primaryLight: '#7986cb',
  secondary: '#00796b',
  secondaryDark: '#004d40',
  background: '#ffffff',
  text: '#212121',
  heading: 'system',
  body: 'system',
};
export const forgottenPasswordDefaultTextColor = '#424242';

const DARK = '#212121';

/** A text colour that stays legible on a background: white wherever that is strong enough. */
export function contrastWithBackground(color: string, branding?: Branding): string {
  const background = normalizeColor(color, branding) ?? color;
  return contrastOf('#fff', background) >= 4.5 ? '#fff' : (branding?.text ?? DARK);
}

/**
 * A colour, or what a reference to the theme stands for: "@primary", or "@contrast:primaryColor" for what is legible
 * on that colour, which is another attribute of the same object or else one of the theme.
 */
export function normalizeColor(value: string | null | undefined, branding: Branding = defaultBranding, attributes: Attributes = {}): string | undefined {
  if (!value?.startsWith('@')) return value ?? undefined;
  const name = value.slice(1);
  if (!name.startsWith('contrast:')) return branding[name as keyof Branding];
  const surface = name.slice('contrast:'.length);
  return contrastWithBackground(attributes[surface] ?? `@${surface.replace(/Color$/, '')}`, branding);
}

/** The attributes with every reference to a colour of the theme replaced. */
export function normalizeAttributes<T extends Attributes>(attributes: T, branding?: Branding): T {
  const changed: { [name: string]: unknown } = {};
  for (const [name, value] of Object.entries(attributes)) {
    if (typeof value === 'string' && value.startsWith('@') && /color$/i.test(name)) changed[name] = normalizeColor(value, branding, attributes);
    else if (name === 'shadow' && value) changed[name] = { ...value, color: normalizeColor(value.color, branding, attributes) };
  }
  return { ...attributes, ...changed };
}

type FontWeight = string | number | null;
const weights: { readonly [name: string]: number } = { normal: 400, bold: 700 };

/** Phones know each weight of an added font as a family of its own, and have those from regular to bold. */
const weightOf = (weight: FontWeight | undefined) => Math.min(700, Math.max(400, weights[weight!] ?? (Number(weight) || 400)));
const familyOf = (value: string | null | undefined, branding: Branding = defaultBranding) =>
  value?.startsWith('@') ? branding[value.slice(1) as keyof Branding] : value;
const isBranded = (family: string | null | undefined, { heading, body }: Branding = defaultBranding) =>
  Boolean(family) && family !== 'system' && (family === heading || family === body);

/** The family to draw a text with, its weight included. None: the platform's own. */
export function normalizeFontFamily(
  value: string | null | undefined,
  branding?: Branding,
  { fontWeight }: { readonly fontWeight?: FontWeight } = {},
): string | undefined {
  const family = familyOf(value, branding);
  if (isBranded(family, branding)) return `${family}_${weightOf(fontWeight)}`;
  return family && family !== 'system' ? family : undefined;
}

/** The weight to draw a text with beside its family: none where that says it already. */
export const translateFontWeight = (weight: FontWeight | undefined, family: string | null | undefined, branding?: Branding) =>
  isBranded(familyOf(family, branding), branding) || !weight ? undefined : (String(weight) as '400');

/** The text style of a prop: what the screen sets over what the component would draw by itself. */
export function normalizeStyles({ name, styles }: Pick<ManifestProp, 'name' | 'styles'>, attributes: Attributes, branding?: Branding): Attributes {
  const { color, fontFamily, fontWeight, ...others } = { ...styles, ...attributes.styles?.[name] };
  return {
    ...others,
    ...(color && { color: normalizeColor(color, branding, attributes) }),
    ...(fontWeight && { fontWeight: String(fontWeight) }),
    ...(fontFamily && { fontFamily: normalizeFontFamily(fontFamily, branding, { fontWeight }) }),
  };
}

export const getShadowStyles = (shadow?: Shadow | null): { readonly boxShadow?: string } =>
  shadow?.enabled ? { boxShadow: `${shadow.x ?? 0}px ${shadow.y ?? 2}px ${shadow.size ?? 4}px ${shadow.color ?? 'rgba(0, 0, 0, 0.2)'}` } : {};
