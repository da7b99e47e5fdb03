import { type Context, Hono } from 'hono';
import type { Coordinates } from '../../lib/definition/binding.ts';
import { findPlace, placeAt, searchPlaces } from '../places.ts';
import { Refusal } from '../refusal.ts';

function coordinatesOf(context: Context): Coordinates | undefined {
  const { latitude, longitude } = context.req.query();
  const coordinates = { latitude: Number(latitude), longitude: Number(longitude) };
  return latitude && longitude && Math.abs(coordinates.latitude) <= 90 && Math.abs(coordinates.longitude) <= 180 ? coordinates : undefined;
}

export function placeRoutes() {
  const routes = new Hono();
  routes.get('/device-location', context => {
    const coordinates = coordinatesOf(context);
    if (!coordinates) throw new Refusal(400, 'The position could not be read.');
    return context.json(placeAt(coordinates));
  });
  routes.get('/proxy-api/google/:appId', context => {
    const found = searchPlaces(context.req.query('search') ?? '', coordinatesOf(context));
    return context.json(found.map(({ id, name, fullAddress }) => ({ id, primaryText: name, secondaryText: fullAddress })));
  });
  routes.get('/google', context => {
    const place = findPlace(context.req.query('placeId') ?? '');
    if (!place) throw new Refusal(404, 'This place is not known.');
    return context.json(place);
  });
  return routes;
}
