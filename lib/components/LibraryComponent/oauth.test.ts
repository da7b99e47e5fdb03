import { expect, test } from 'vitest';
import { startServer } from '../../../server/start.ts';
import { getCurrentUserId } from '../../data/authSlice.ts';
import { createTestServices } from '../../data/test/services.ts';
import { oauth } from './oauth.ts';

const definition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  datasources: { db: { usersTableId: 'people', tables: { people: { fields: { email: { type: 'text' }, password: { type: 'password' } } } } } },
} as const;

test('whoever an outside service knows is signed in, and nobody else', async () => {
  const server = await startServer({
    definition,
    records: { people: [{ email: 'ann@school.example', password: 'secret' }] },
    identify: async ({ token, clientId }) => (token === 'hers' && clientId === 'school' ? { email: 'ann@school.example', retcode: 7 } : undefined),
  });
  const services = createTestServices(server.url, definition);
  const signIn = async (token: string) => [await oauth({ token, clientId: 'school' }, services), getCurrentUserId(services.getStore().getState(), 'db')];
  expect(await signIn('stolen')).toEqual([undefined, undefined]);
  expect(await signIn('hers')).toEqual([7, 1]);
  await server.close();
});
