import { copyFileSync, cpSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { connectThrough } from '../lib/data/test/faults.ts';
import { startServer } from '../server/start.ts';
import { buildWeb } from '../tools/web.ts';
import { tables } from './tables.ts';

const programme = `THE SNOW QUEEN

First act
  1  Tulle      Ballet II
  2  Velvet     Tap for beginners

Second act
  3  Satin      Ballet III
  4  Farewell   everybody
`;

const dances = ['Tulle', 'Satin', 'Velvet', 'Chiffon', 'Gold', 'Farewell'].map((name, i) => ({
  name,
  notes: i % 2 ? 'The lantern needs a new battery, and somebody has to carry it over to stage left.' : 'Enters from the left.',
  length: 90 + 25 * i,
  start: `2027-02-1${i}T18:30:00.000Z`,
  day: `2027-02-1${i}`,
  venue: 1 + (i % 2),
  picture: name === 'Farewell' ? null : `${name.toLowerCase()}.jpg`,
  plan: { url: 'programme.txt', filename: 'programme.txt', size: programme.length },
  active: i % 3 !== 1,
}));

/** The first records, and the files that they name. */
function fill(uploads: string) {
  cpSync(join(import.meta.dirname, '../libraries/gallery/art'), uploads, { recursive: true });
  copyFileSync(join(import.meta.dirname, 'curtain.mp4'), join(uploads, 'curtain.mp4'));
  writeFileSync(join(uploads, 'programme.txt'), programme);
  return {
    venues: [{ name: 'Mill Street Theatre' }, { name: 'Town Hall' }],
    dances,
    students: Array.from({ length: 45 }, (_, i) => ({ name: `Student ${i + 1}`, cast: [1 + (i % dances.length)] })),
  };
}

/** Every component in each of its states, on a server that has some records, is late with others, and has lost the rest. */
export async function startGallery(port = 0) {
  const web = await buildWeb('gallery/entry.ts');
  const server = await startServer({ definition: { id: 'gallery', name: 'Gallery', datasources: { db: { tables } } }, records: fill, web });
  const line = await connectThrough(server.url, port);
  line.fault = call => (call.includes('/late') ? 'silent' : call.includes('/lost') ? 500 : undefined);
  return {
    url: line.url,
    async close() {
      line.close();
      await server.close();
    },
  };
}
