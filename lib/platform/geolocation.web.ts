import type { Coordinates } from '../definition/binding.ts';

const locate = (options: PositionOptions) =>
  new Promise<GeolocationPosition>((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject, { timeout: 15_000, ...options }));

/** A browser asks its user when it is asked for a position: any one will do. */
export const requestLocationPermission = (): Promise<string | undefined> =>
  locate({ maximumAge: Number.POSITIVE_INFINITY }).then(
    () => 'granted',
    ({ code, PERMISSION_DENIED }: GeolocationPositionError) => (code === PERMISSION_DENIED ? 'denied' : 'granted'),
  );

export async function getPosition(): Promise<Coordinates> {
  const { coords } = await locate({ enableHighAccuracy: true, maximumAge: 10_000 });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
