import type { TextStyle, ViewStyle } from 'react-native';
import { getShadowStyles, normalizeAttributes, normalizeFontFamily, translateFontWeight } from '../bindings/theme.ts';
import type { Branding } from '../definition/app.ts';

type Attributes = { readonly [name: string]: any };

/** How an object's text is drawn. */
export function textStyle(raw: Attributes, branding?: Branding): TextStyle {
  const { fontSize, color, fontStyle, textAlignment, fontFamily, fontWeight } = normalizeAttributes(raw, branding);
  return defined({
    fontSize,
    color,
    fontStyle,
    textAlign: textAlignment,
    fontFamily: normalizeFontFamily(fontFamily, branding, { fontWeight }),
    fontWeight: translateFontWeight(fontWeight, fontFamily, branding),
  });
}

/** The rectangle that an object is drawn on. */
export function boxStyle(raw: Attributes, branding?: Branding): ViewStyle {
  const { backgroundColor, backgroundStyle, borderColor, borderStyle, borderWidth, borderRadius, shadow, opacity } = normalizeAttributes(raw, branding);
  return defined({
    ...getShadowStyles(shadow),
    opacity,
    borderRadius,
    ...(backgroundStyle !== 'none' && backgroundColor && { backgroundColor }),
    ...(borderStyle !== 'none' && borderWidth ? { borderColor, borderWidth, borderStyle } : undefined),
  });
}

/** On phones an entry without value would hide what stands before it in a list of styles. */
const defined = <T extends object>(style: T): T => Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined)) as T;
