import type { TextStyle, ViewStyle } from 'react-native';
import { getShadowStyles, normalizeAttributes, normalizeFontFamily, translateFontWeight } from '../bindings/theme.ts';
import type { Branding } from '../definition/app.ts';
import { wrap } from '../platform/view/wrap.ts';

type Attributes = { readonly [name: string]: any };

/** Attributes never change, so each style is worked out once. It is the same record each time, and equal at a glance. */
function kept<T>(work: (raw: Attributes, branding?: Branding) => T) {
  const known = new WeakMap<Attributes, { readonly branding?: Branding; readonly style: T }>();
  return (raw: Attributes, branding?: Branding): T => {
    const held = known.get(raw);
    if (held && held.branding === branding) return held.style;
    const style = work(raw, branding);
    known.set(raw, { branding, style });
    return style;
  };
}

/** How an object's text is drawn. */
export const textStyle = kept((raw, branding): TextStyle => {
  const { fontSize, color, fontStyle, textAlignment, fontFamily, fontWeight } = normalizeAttributes(raw, branding);
  return defined({
    fontSize,
    color,
    fontStyle,
    textAlign: textAlignment,
    fontFamily: normalizeFontFamily(fontFamily, branding, { fontWeight }),
    fontWeight: translateFontWeight(fontWeight, fontFamily, branding),
  });
});

/** A text of its own, at least as high as one line. */
export const labelStyle = kept((raw, branding): TextStyle => {
  const style = textStyle(raw, branding);
  return defined({ ...style, ...wrap, minHeight: Math.round((style.fontSize ?? 0) * 1.2), opacity: raw.opacity });
});

/** The rectangle that an object is drawn on. */
export const boxStyle = kept((raw, branding): ViewStyle => {
  const { borderTopLeftRadius, borderTopRightRadius, borderBottomLeftRadius, borderBottomRightRadius } = raw;
  const { backgroundColor, backgroundStyle, borderColor, borderStyle, borderWidth, borderRadius, shadow, opacity } = normalizeAttributes(raw, branding);
  return defined({
    ...getShadowStyles(shadow),
    opacity,
    borderRadius,
    borderTopLeftRadius,
    borderTopRightRadius,
    borderBottomLeftRadius,
    borderBottomRightRadius,
    ...(backgroundStyle !== 'none' && backgroundColor && { backgroundColor }),
    ...(borderStyle !== 'none' && borderWidth ? { borderColor, borderWidth, borderStyle } : undefined),
  });
});

/** On phones an entry without value would hide what stands before it in a list of styles. */
const defined = <T extends object>(style: T): T => Object.fromEntries(Object.entries(style).filter(([, value]) => value !== undefined)) as T;
