import type { TextStyle } from 'react-native';
import { branding, type } from '../tokens.ts';
import { given } from './given.ts';

const weights: { readonly [name: string]: number } = { normal: 400, bold: 700 };
const ours: readonly string[] = [branding.heading, branding.body];

/**
 * The style of a text under what its screen sets. Family and weight may come apart, and phones know each weight only as a family of its own.
 * The lines grow with the letters.
 */
export function typeface(kind: keyof typeof type = 'body', style?: (TextStyle & { readonly textAlignment?: TextStyle['textAlign'] }) | null): TextStyle {
  const base = type[kind];
  const { fontFamily = base.fontFamily, fontWeight, fontSize = base.fontSize, textAlignment, ...rest } = given(style);
  const [name = '', own] = fontFamily.split('_');
  const look = { ...base, fontSize, lineHeight: Math.round((fontSize * base.lineHeight) / base.fontSize), ...given({ textAlign: textAlignment }), ...rest };
  if (!ours.includes(name)) return { ...look, fontFamily, fontWeight };
  const weight = fontWeight ? (weights[fontWeight] ?? Number(fontWeight)) : Number(own ?? 400);
  return { ...look, fontFamily: `${name}_${Math.min(700, Math.max(400, weight))}` };
}
