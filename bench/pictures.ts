import sharp from 'sharp';
import { datasourceId } from '../app/registry/datasource.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import type { Measurement } from './measurement.ts';

const PEOPLE = 60;
const PHOTOS = 10;

/** After the show: many open the same photos at once, while somebody else signs in. */
export async function benchPictures(): Promise<readonly Measurement[]> {
  const server = await startStudio({ port: 0, data: undefined });
  const noise = { type: 'gaussian', mean: 128, sigma: 30 } as const;
  const photo = await sharp({ create: { width: 4000, height: 3000, channels: 3, background: 'white', noise } })
    .jpeg()
    .toBuffer();
  const upload = () => ask(`${server.url}/uploads?filename=photo.jpg`, photo.toString('base64'));
  const photos: string[] = [];
  for (let n = 0; n < PHOTOS; n++) photos.push((await upload()).data.url);

  const timed = async (request: Promise<unknown>) => {
    const started = performance.now();
    await request;
    return (performance.now() - started) / 1000;
  };
  const open = async (url: string) => (await fetch(`${server.url}/uploads/${url}?w=360&h=240&dpr=3&fit=crop`)).arrayBuffer();
  const opened = Array.from({ length: PEOPLE }, () => photos.map(url => timed(open(url)))).flat();
  await Promise.race(opened);
  const signIn = await timed(ask(`${server.url}/databases/${datasourceId}/sessions`, { email: 'owner@north.example', password: demoPassword() }));
  const last = Math.max(...(await Promise.all(opened)));
  await server.close();
  return [
    { what: `${PHOTOS} photos that ${PEOPLE} people open at once, until all are there`, unit: 's', values: [last], aim: 'at most 3' },
    { what: 'A sign-in meanwhile', unit: 's', values: [signIn], aim: 'at most 1' },
  ];
}
