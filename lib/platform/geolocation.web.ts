import type { Coordinates } from '../definition/binding.ts';

/** The browser asks by itself when it is asked for the position. */
export const requestLocationPermission = async (): Promise<string | undefined> => (navigator.geolocation ? 'granted' : undefined);

export const getPosition = () =>
  new Promise<Coordinates>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }), reject, {
      enableHighAccuracy: true,
      timeout: 15_000,
      maximumAge: 10_000,
    }),
  );
