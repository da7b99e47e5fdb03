import { afterEach, beforeEach, expect, test } from 'vitest';
import { startServer } from '../../../server/start.ts';
import { changeValue, getRawValue, uploadImage } from '../../data/formInputs.ts';
import type { Services } from '../../data/services.ts';
import { connectThrough, type Line } from '../../data/test/faults.ts';
import { createTestServices } from '../../data/test/services.ts';

const definition = {
  id: 'album',
  name: 'Album',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  datasources: { db: { tables: {} } },
};
const file = Buffer.from('a picture').toString('base64');

let server: Awaited<ReturnType<typeof startServer>>;
let line: Line;
let services: Services;
beforeEach(async () => {
  server = await startServer({ definition });
  line = await connectThrough(server.url);
  services = createTestServices(line.url, definition);
  services.getStore().dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home' }] });
});
afterEach(async () => {
  line.close();
  await server.close();
});

const at = () => [services.getStore().getState().routes[0]!.key, 'photo'] as const;
const pick = (name: string) => services.getStore().dispatch(uploadImage(line.url, ...at(), name, file, `local:${name}`));
const shown = () => getRawValue(services.getStore().getState(), ...at());

test('a photo that could not be replaced is back', async () => {
  services.getStore().dispatch(changeValue(...at(), 'stored.jpg'));
  line.fault = () => 500;
  const uploads = [pick('first.jpg'), pick('second.jpg')];
  expect(shown()).toMatchObject({ preview: 'local:second.jpg', _pending: true });
  await Promise.allSettled(uploads);
  expect(shown()).toBe('stored.jpg');
});

test('a newer photo wins over an older upload, and a gap in the connection costs neither', async () => {
  let calls = 0;
  line.fault = () => (++calls <= 2 ? 'unreachable' : undefined);
  await Promise.all([pick('first.jpg'), pick('second.jpg')]);
  expect(shown()).toContain('second.jpg');
});
