import type { AppDefinition } from '../../definition/app.ts';
import type { Device } from '../../platform/device.ts';
import type { Storage } from '../../platform/storage.ts';
import type { Services } from '../services.ts';
import { createAppStore } from '../store.ts';

export function memoryStorage(): Storage {
  const kept = new Map<string, string>();
  return {
    get: async key => kept.get(key) ?? null,
    set: async (key, value) => void kept.set(key, value),
    remove: async key => void kept.delete(key),
    keys: async () => [...kept.keys()],
  };
}

/** What the runtime is started with, without a phone or a browser: one server for everything. */
export function createTestServices(url: string, app: AppDefinition, device: Partial<Device> = {}, more: Partial<Services> = {}): Services {
  const baseURL = () => url;
  const services: Services = {
    getApp: () => app,
    getDatasources: () => app.datasources,
    getStore: () => store,
    device: {
      platform: 'web',
      storage: memoryStorage(),
      secrets: memoryStorage(),
      exclusively: work => work(),
      heedOtherTabs: () => {},
      onConnected: () => () => {},
      alert: () => {},
      getLanguage: () => 'en',
      getWindowSize: () => ({ width: 400, height: 800 }),
      isPWA: () => false,
      ...device,
    } as Device,
    getBaseURL: baseURL,
    getBaseAPIURL: baseURL,
    getFileUploadsBaseURL: () => `${url}/uploads`,
    getImageUploadsBaseURL: () => `${url}/uploads`,
    getNotificationsURL: baseURL,
    getAnalyticsURL: baseURL,
    getAssetURL: name => name,
    getLibraryComponent: () => null,
    getFlags: () => ({}),
    getDeviceId: () => undefined,
    isPreviewer: false,
    disableAnalytics: false,
    ...more,
  };
  const store = createAppStore(services);
  return services;
}
