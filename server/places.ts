import type { Coordinates } from '../lib/definition/binding.ts';
import { kilometersBetweenLocations } from '../lib/definition/distance.ts';

export interface Place {
  readonly id: string;
  readonly name: string;
  readonly fullAddress: string;
  readonly coordinates: Coordinates;
}

const place = (name: string, street: string, town: string, latitude: number, longitude: number): Place => ({
  id: name.toLowerCase().replace(/\W+/g, '-'),
  name,
  fullAddress: `${street}, ${town}`,
  coordinates: { latitude, longitude },
});

/** In place of a map service. */
const places: readonly Place[] = [
  place('Lakeside Theater', '41 Harbor Street', 'Evanston, IL 60201', 42.0451, -87.6877),
  place('Grand Avenue Playhouse', '900 Grand Avenue', 'Chicago, IL 60611', 41.8917, -87.6205),
  place('Orchard Hall', '12 Orchard Road', 'Oak Park, IL 60302', 41.8881, -87.7896),
  place('Riverbend Arts Center', '7 Mill Lane', 'Naperville, IL 60540', 41.7722, -88.1478),
  place('Prairie Stage', '2200 Prairie Avenue', 'Aurora, IL 60506', 41.7606, -88.3201),
  place('Union Opera House', '58 Union Square', 'Milwaukee, WI 53202', 43.0411, -87.9065),
  place('Capitol Dance Hall', '301 State Street', 'Madison, WI 53703', 43.0747, -89.3908),
  place('Fountain Square Theater', '1105 Prospect Street', 'Indianapolis, IN 46203', 39.7527, -86.1403),
  place('Gateway Auditorium', '16 Market Street', 'St. Louis, MO 63102', 38.6285, -90.1885),
  place('Twin Lakes Amphitheater', '450 Lake Drive', 'Minneapolis, MN 55408', 44.9486, -93.3003),
  place('Harborlight Theater', '88 Pier Road', 'Seattle, WA 98101', 47.6075, -122.3393),
  place('Cedar Hill Playhouse', '230 Cedar Street', 'Portland, OR 97205', 45.5211, -122.6866),
  place('Sunset Pavilion', '1440 Ocean Avenue', 'Los Angeles, CA 90401', 34.0136, -118.4965),
  place('Lone Star Ballroom', '615 Congress Avenue', 'Austin, TX 78701', 30.2686, -97.7424),
  place('Magnolia Hall', '77 Peach Street', 'Atlanta, GA 30303', 33.7541, -84.3899),
  place('Beacon Street Stage', '140 Beacon Street', 'Boston, MA 02116', 42.3552, -71.0754),
  place('Empire Dance Theater', '320 West 44th Street', 'New York, NY 10036', 40.7588, -73.9898),
  place('Queen West Hall', '510 Queen Street West', 'Toronto, ON M5V 2B3', 43.6477, -79.4009),
  place('Covent Lane Theatre', '9 Covent Lane', 'London WC2E 8RF', 51.5117, -0.124),
  place('Southbank Dance House', '2 Quay Street', 'Melbourne VIC 3006', -37.8222, 144.9646),
];

const distance = ({ coordinates }: Place, to: Coordinates) => kilometersBetweenLocations(coordinates, to);
const byDistance = (to: Coordinates) => (a: Place, b: Place) => distance(a, to) - distance(b, to);

/** The places that hold every word. Where the person's position is known, the nearest come first. */
export function searchPlaces(text: string, near?: Coordinates): readonly Place[] {
  const words = text.toLowerCase().split(/\s+/);
  const found = places.filter(({ name, fullAddress }) => words.every(word => `${name} ${fullAddress}`.toLowerCase().includes(word)));
  return (near ? found.toSorted(byDistance(near)) : found).slice(0, 5);
}

export const findPlace = (id: string) => places.find(place => place.id === id);

/** What a position is called: the place at hand, else the town around it. */
export function placeAt(coordinates: Coordinates): Omit<Place, 'id'> {
  const nearest = places.toSorted(byDistance(coordinates))[0]!;
  const away = distance(nearest, coordinates);
  if (away < 0.2) return { ...nearest, coordinates };
  const point = `${coordinates.latitude.toFixed(4)}, ${coordinates.longitude.toFixed(4)}`;
  return { name: '', fullAddress: away < 50 ? nearest.fullAddress.replace(/^[^,]*, /, '') : point, coordinates };
}
