/** Red, green and blue from 0 to 255, of "#rgb", "#rrggbb" and "rgb(r, g, b)", with or without an opacity. Nothing for a colour that is told by its name. */
export function channelsOf(color: string): readonly number[] | undefined {
  const [, short, long, listed] = /^(?:#([\da-f]{3})[\da-f]?|#([\da-f]{6})(?:[\da-f]{2})?|rgba?\(([^)]+)\))$/i.exec(color.trim()) ?? [];
  const hex = long ?? short?.replace(/./g, '$&$&');
  if (hex) return [0, 2, 4].map(at => Number.parseInt(hex.slice(at, at + 2), 16));
  return listed
    ?.split(/[\s,/]+/)
    .slice(0, 3)
    .map(Number);
}

/** How much light a colour gives: 0 for black, 1 for white and for a colour that isn't known. */
function luminanceOf(color: string): number {
  const [red = 1, green = 1, blue = 1] = (channelsOf(color) ?? []).map(channel => {
    const value = channel / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** How well two colours stand apart: 1 for the same, 21 for black and white. From 4.5 on text can be read. */
export function contrastOf(a: string, b: string): number {
  const [x, y] = [luminanceOf(a) + 0.05, luminanceOf(b) + 0.05];
  return Math.max(x, y) / Math.min(x, y);
}
