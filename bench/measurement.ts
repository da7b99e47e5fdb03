/** Something that was measured, with the value that it should stay below. */
export interface Measurement {
  readonly what: string;
  readonly unit: string;
  readonly values: readonly number[];
  readonly aim?: string;
}

/** One line: the value in the middle, and how far the others lie apart. */
export function describe({ what, unit, values, aim }: Measurement): string {
  const sorted = values.toSorted((a, b) => a - b);
  const [low, middle, high] = [sorted[0]!, sorted[Math.floor(sorted.length / 2)]!, sorted.at(-1)!].map(value => value.toPrecision(3));
  const spread = sorted.length > 1 ? ` (${low} to ${high})` : '';
  return `${what}: ${middle} ${unit}${spread}${aim ? `, aim: ${aim}` : ''}`;
}
