import type { Services } from '../data/services.ts';
import { createAppStore } from '../data/store.ts';
import type { AppDefinition } from '../definition/app.ts';
import { device } from '../platform/device.ts';
import type { Settings } from './settings.ts';

/** What the build brings along. */
export interface Build {
  readonly app: AppDefinition;
  /** Components by library key and name. */
  readonly libraries: { readonly [library: string]: { readonly [component: string]: unknown } };
  readonly settings: Settings;
  /** Bundled images by file name, as the bundler gives them: a number on phones, a record with the address on the web. */
  readonly images?: { readonly [name: string]: number | string | { readonly uri: string } };
  readonly flags?: { readonly [flag: string]: unknown };
  readonly onSignOut?: () => void;
  readonly version?: string;
  /** The builder shows the app while it is made. */
  readonly previewer?: boolean;
  readonly activeDevice?: string;
  readonly disableAnalytics?: boolean;
}

export function createServices(build: Build, push: { readonly deviceId?: string }): Services {
  const { app, libraries, settings, images = {}, flags = {}, onSignOut, version, previewer = false, activeDevice, disableAnalytics = false } = build;
  const services: Services = {
    getApp: () => app,
    // An app that shows no records may say nothing of them.
    getDatasources: () => app.datasources ?? {},
    getStore: () => store,
    device,
    getBaseURL: () => settings.baseURL,
    getBaseAPIURL: () => settings.baseAPIURL,
    getFileUploadsBaseURL: () => settings.fileUploadsBaseURL,
    getImageUploadsBaseURL: () => settings.imageUploadsBaseURL,
    getNotificationsURL: () => settings.notificationsURL,
    getAnalyticsURL: () => settings.analyticsURL,
    getAssetURL(name, { preferRemoteAsset } = {}) {
      const image = preferRemoteAsset ? undefined : images[name];
      return (typeof image === 'object' ? image.uri : image) ?? `${settings.assetsBaseURL}/${name}`;
    },
    getLibraryComponent: (library, component) => libraries[library]?.[component] ?? null,
    getFlags: () => flags,
    getDeviceId: () => push.deviceId,
    onSignOut,
    appVersion: version,
    isPreviewer: previewer,
    activeDevice,
    disableAnalytics,
  };
  const store = createAppStore(services);
  return services;
}
