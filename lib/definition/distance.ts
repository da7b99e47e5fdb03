import type { Coordinates } from './binding.ts';

const EARTH_RADIUS = 6371;
const KILOMETERS_PER_MILE = 1.609344;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** App and server measure alike, or a list would lose rows at its edge. */
export function kilometersBetweenLocations(from: Coordinates, to: Coordinates): number {
  const [a, b] = [radians(from.latitude), radians(to.latitude)];
  const half = Math.sin((b - a) / 2) ** 2 + Math.cos(a) * Math.cos(b) * Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(half));
}

export const convertToMiles = (kilometers: number) => kilometers / KILOMETERS_PER_MILE;
export const asKilometers = (radius: unknown, unit: unknown) => Number(radius) * (String(unit).startsWith('mi') ? KILOMETERS_PER_MILE : 1);
