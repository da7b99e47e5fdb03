/** A colour with another opacity. Takes what editors write: "#rgb", "#rrggbb", "#rrggbbaa" and "rgba(r, g, b, a)". */
export function translucent(color: string, alpha: number) {
  if (color.length > 9) return `${color.split(',').slice(0, 3).join(',')}, ${alpha})`;
  const digits = color.length === 4 ? color.replace(/[0-9a-f]/gi, '$&$&') : color;
  return `rgba(${[1, 3, 5].map(at => Number.parseInt(digits.slice(at, at + 2), 16)).join(', ')}, ${alpha})`;
}
