import { Accuracy, getCurrentPositionAsync, hasServicesEnabledAsync, requestForegroundPermissionsAsync } from 'expo-location';
import type { Coordinates } from '../definition/binding.ts';

/** A failed position fix. The codes are those of the W3C Geolocation API. */
class GeolocationPositionError extends Error {
  readonly code: number;
  constructor(message: string, code: number) {
    super(message);
    this.code = code;
  }
}

const PATIENCE = 15_000;

/** "granted", or why not. Nothing when the phone doesn't ask any more. */
export async function requestLocationPermission(): Promise<string | undefined> {
  if (!(await hasServicesEnabledAsync())) return 'disabled';
  const { granted, canAskAgain } = await requestForegroundPermissionsAsync();
  return granted ? 'granted' : canAskAgain ? 'denied' : undefined;
}

export async function getPosition(): Promise<Coordinates> {
  const late = new Promise<never>((_, reject) => setTimeout(() => reject(new GeolocationPositionError('Location request timed out', 3)), PATIENCE));
  const { coords } = await Promise.race([getCurrentPositionAsync({ accuracy: Accuracy.High }), late]).catch(error => {
    throw error instanceof GeolocationPositionError ? error : new GeolocationPositionError(error.message, 2);
  });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
