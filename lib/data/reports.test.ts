import { afterAll, beforeEach, expect, test } from 'vitest';
import type { AppDefinition } from '../definition/app.ts';
import { getDeviceType } from '../definition/deviceType.ts';
import { reportAction } from './analyticsReporter.ts';
import { setCurrentLocation } from './location.ts';
import { startOutside } from './test/outside.ts';
import { createTestServices } from './test/services.ts';

let answer = { status: 200, body: {} as object };
const { url, calls, close } = await startOutside(() => answer);
afterAll(close);
beforeEach(() => {
  calls.length = 0;
  answer = { status: 200, body: {} };
});

const home = { id: 'home', name: 'Home', layout: { body: [], fixed: [] } };
const app: AppDefinition = {
  id: 'a',
  name: 'A',
  launchComponentId: 'home',
  components: { home },
  libraryComponentManifests: {},
  datasources: { db: { tables: { outside: { type: 'api', fields: {} } } } },
};

test('each action is reported twice, in order, in the words of the service', async () => {
  const services = createTestServices(url, app);
  reportAction({ id: '1', actionType: 'navigate', options: { target: 'home' } }, home, true, services);
  reportAction({ id: '2', actionType: 'navigate', options: { target: 'navigation.back' } }, home, false, services);
  reportAction({ id: '3', actionType: 'updateObject', options: { bindingId: { datasourceId: 'db', tableId: 'outside' } } }, home, false, services);
  reportAction({ id: '4', actionType: 'notificationPermission' }, home, false, services);
  reportAction({ id: '5', actionType: 'updateObject' }, home, false, createTestServices(url, app, {}, { disableAnalytics: true }));
  await expect.poll(() => calls).toHaveLength(7);
  expect(calls.map(({ to, body }) => [to, body.event ?? body.actionType, body.metadata?.['Target Screen'] ?? body.sourceType])).toEqual([
    ['POST /events', 'Link', 'Home'],
    ['POST /app-actions', 'navigate', 'screen'],
    ['POST /events', 'Link Back', undefined],
    ['POST /app-actions', 'navigate', 'component'],
    ['POST /events', 'Update', undefined],
    ['POST /app-actions', 'updateExternalCollection', 'component'],
    ['POST /events', 'notificationPermission', undefined],
  ]);
  expect([767, 768, 1024, 1025].map(getDeviceType)).toEqual(['mobile', 'tablet', 'tablet', 'desktop']);
});

test('the place of the device is asked for when it is needed, and a failure is forgotten once it is known', async () => {
  let permission: string | undefined = 'denied';
  const position = { latitude: 1, longitude: 2 };
  const { getStore } = createTestServices(url, app, { requestLocationPermission: async () => permission, getPosition: async () => position });
  const { dispatch, getState } = getStore();
  const locate = (reuse = false) => dispatch(setCurrentLocation(url, 'a', reuse));
  await locate();
  expect(getState().location).toEqual({ error: { message: 'User denied geolocation', code: 1 } });
  permission = undefined;
  await locate();
  expect(getState().location.error).toEqual({ message: 'Unable to retrieve location', code: 2 });

  permission = 'granted';
  answer = { status: 503, body: { message: 'Closed' } };
  await expect(locate()).rejects.toThrow();
  expect(getState()).toMatchObject({ location: { error: { message: 'Closed', code: 503 } }, toasts: { toast: { body: 'Location Data Is Not Available' } } });
  answer = { status: 200, body: { name: 'Hall' } };
  await locate();
  await locate(true);
  expect(getState().location).toEqual({ deviceLocation: { name: 'Hall' } });
  expect(calls.map(({ to }) => to)).toEqual(Array(2).fill('GET /device-location?latitude=1&longitude=2&appId=a&language=en'));
});
