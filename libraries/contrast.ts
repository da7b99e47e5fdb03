import { branding } from './tokens.ts';

const channel = (hex: string, at: number) => {
  const value = Number.parseInt(hex.slice(at, at + 2), 16) / 255;
  return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
};
const luminance = (hex: string) => 0.2126 * channel(hex, 1) + 0.7152 * channel(hex, 3) + 0.0722 * channel(hex, 5);

/** How well two colours ("#" and six digits) stand apart: 1 for the same, 21 for black and white. */
export function ratio(a: string, b: string) {
  const [x, y] = [luminance(a) + 0.05, luminance(b) + 0.05];
  return Math.max(x, y) / Math.min(x, y);
}

/** The text colour for a surface: white, or ink where white would be too weak. */
export const contrast = (surface: string) => (ratio('#FFFFFF', surface) < 4.5 ? branding.text : '#fff');
