import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startServer } from '../start.ts';
import { ask, query } from '../testClient.ts';

const web = mkdtempSync(join(tmpdir(), 'web-'));
const hashed = 'static/app-0123456789abcdef0123456789abcdef.js';
let server: Awaited<ReturnType<typeof startServer>>;
const tokens: string[] = [];
beforeAll(async () => {
  mkdirSync(join(web, 'static'));
  writeFileSync(join(web, 'index.html'), '<h1>App</h1>');
  writeFileSync(join(web, hashed), 'run()');
  server = await startServer({
    web,
    definition: {
      id: 'school',
      name: 'School',
      datasources: { db: { usersTableId: 'people', tables: { people: { fields: { email: { type: 'text' }, password: { type: 'password' } } } } } },
    },
    records: { people: ['ann', 'bob'].map(name => ({ email: `${name}@x.example`, password: 'p' })) },
  });
  for (const name of ['ann', 'bob']) tokens.push((await ask(`${server.url}/databases/db/sessions`, { email: `${name}@x.example`, password: 'p' })).data.token);
});
afterAll(async () => {
  await server.close();
  rmSync(web, { recursive: true });
});

test('values are kept for each person, under names with a slash', async () => {
  const [ann, bob] = tokens;
  const put = (path: string, value: unknown, token = ann) => ask(`${server.url}/values/${path}`, { value }, { method: 'PUT', token });
  await put('@zarvo/audio-player/volume', 0.5);
  await put('@zarvo/audio-player/volume', { left: 1 });
  expect((await put('switch/on%2Foff', true)).data).toEqual({ switch: { 'on/off': true } });
  expect((await ask(`${server.url}/values`, undefined, { token: ann })).data).toEqual({
    '@zarvo/audio-player': { volume: { left: 1 } },
    switch: { 'on/off': true },
  });
  expect((await ask(`${server.url}/values`, undefined, { token: bob })).data).toEqual({});
  expect((await ask(`${server.url}/values`)).status).toBe(403);
  // All together they are as long as one can be.
  const long = 'x'.repeat(30_000);
  expect([await put('notes/1', long, bob), await put('notes/2', long, bob)].map(({ status }) => status)).toEqual([200, 413]);
  expect((await ask(`${server.url}/values`, undefined, { token: bob })).data).toEqual({ notes: { 1: long } });
});

test('places are searched, found and told for a position', async () => {
  const get = async (path: string, parameters: object) => (await ask(server.url + path + query(parameters as {}))).data;
  const [first, ...others] = await get('/proxy-api/google/school', { search: 'theater', token: 't', language: 'en', latitude: 40.7, longitude: -74 });
  expect(first).toEqual({ id: 'empire-dance-theater', primaryText: 'Empire Dance Theater', secondaryText: '320 West 44th Street, New York, NY 10036' });
  expect(others.length).toBeGreaterThan(0);
  const place = await get('/google', { placeId: first.id, appId: 'school' });
  expect(place).toMatchObject({ name: 'Empire Dance Theater', coordinates: { latitude: 40.7588 } });
  expect(await get('/device-location', place.coordinates)).toMatchObject({ fullAddress: place.fullAddress, coordinates: place.coordinates });
  expect(await get('/device-location', { latitude: 40.7, longitude: -74 })).toMatchObject({ name: '', fullAddress: 'New York, NY 10036' });
  expect((await ask(`${server.url}/device-location?latitude=north`)).status).toBe(400);
});

test('reports are taken from anybody', async () => {
  for (const path of ['events', 'users', 'app-actions']) expect((await ask(`${server.url}/${path}`, { appId: 'school' })).status).toBe(201);
});

test('a push reaches the devices of its audience, also those that listen later', async () => {
  const [ann, bob] = tokens;
  const register = (deviceId: string, token: string | undefined, path = '') =>
    ask(`${server.url}/devices${path}`, { deviceId, token, appId: 'school', platform: 'web' });
  const send = (audience: unknown, titleText: unknown = 'Hello') =>
    ask(`${server.url}/notifications`, { token: ann, audience, titleText, bodyText: 'You', payload: { route: { target: 's' } } });
  const listen = async (deviceId: string) => {
    const reader = (await fetch(`${server.url}/devices/${deviceId}/notifications`)).body!.pipeThrough(new TextDecoderStream()).getReader();
    return { next: async () => JSON.parse((await reader.read()).value!.match(/^data: (.*)$/m)![1]!), stop: () => reader.cancel() };
  };
  await register('phone', bob);
  await register('tablet', bob);
  await register('anns', ann);
  await send(2, 'Early');
  const phone = await listen('phone');
  expect(await phone.next()).toEqual({ title: 'Early', body: 'You', payload: { route: { target: 's' } } });
  const next = phone.next();
  expect((await send([2, 99])).status).toBe(202);
  expect(await next).toMatchObject({ title: 'Hello' });
  await phone.stop();

  // The device changes hands: the new person gets none of the former one's.
  await register('tablet', ann);
  await send(1, 'For Ann');
  const tablet = await listen('tablet');
  expect(await tablet.next()).toMatchObject({ title: 'For Ann' });
  await tablet.stop();

  expect((await register('tablet', undefined, '/unregister')).status).toBe(200);
  expect((await send(1, null)).status).toBe(422);
  expect((await register('x', 'dead')).status).toBe(401);
  expect((await register('x', undefined)).status).toBe(403);
});

test('the web app stands beside it: hashed files stay, the page never, any path opens it', async () => {
  const get = async (path: string) => {
    const reply = await fetch(server.url + path);
    return [await reply.text(), reply.headers.get('Content-Type'), reply.headers.get('Cache-Control'), reply.headers.get('Content-Encoding')];
  };
  const page = ['<h1>App</h1>', 'text/html; charset=utf-8', 'no-cache', 'gzip'];
  for (const path of ['/', '/index.html', '/some/screen?x=1', '/..%2f..%2fetc%2fpasswd', '/%']) expect(await get(path)).toEqual(page);
  expect(await get(`/${hashed}`)).toEqual(['run()', 'text/javascript; charset=utf-8', 'public, max-age=31536000, immutable', 'gzip']);
  const { headers } = await fetch(server.url);
  expect(headers.get('Content-Security-Policy')).toBe("frame-ancestors 'self'; script-src 'self'");
  expect(headers.get('X-Content-Type-Options')).toBe('nosniff');
});

test('pages of other origins may ask', async () => {
  const reply = await fetch(`${server.url}/databases/db/tables/people/1`, {
    method: 'OPTIONS',
    headers: {
      Origin: 'http://phone.example',
      'Access-Control-Request-Method': 'PUT',
      'Access-Control-Request-Headers': 'authorization,content-type,idempotency-key',
    },
  });
  expect(reply.headers.get('Access-Control-Allow-Origin')).toBe('*');
  expect(reply.headers.get('Access-Control-Allow-Methods')).toContain('PUT');
  expect(reply.headers.get('Access-Control-Allow-Headers')).toContain('idempotency-key');
  // Their clocks are set by it.
  expect((await fetch(server.url)).headers.get('Access-Control-Expose-Headers')).toBe('Date');
});
