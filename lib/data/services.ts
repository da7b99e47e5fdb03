import type { AppDefinition, Datasource } from '../definition/app.ts';
import type { Device } from '../platform/device.ts';
import type { AppStore } from './events.ts';

/** What the runtime was started with. One record for the life of the process. */
export interface Services {
  readonly getApp: () => AppDefinition;
  readonly getDatasources: () => { readonly [id: string]: Datasource };
  readonly getStore: () => AppStore;
  readonly device: Device;
  /** The database server. */
  readonly getBaseURL: () => string;
  readonly getBaseAPIURL: () => string;
  readonly getFileUploadsBaseURL: () => string;
  readonly getImageUploadsBaseURL: () => string;
  readonly getNotificationsURL: () => string;
  readonly getAnalyticsURL: () => string;
  /** An image of the app by its file name: a bundled one (a number on phones, an address on the web), else its address on the resource server. */
  readonly getAssetURL: (name: string, options?: { readonly [parameter: string]: string | number }) => string | number;
  readonly getLibraryComponent: (library: string, component: string) => unknown;
  readonly getFlags: () => { readonly [flag: string]: unknown };
  readonly getDeviceId: () => string | undefined;
  /** What the build's own parts have to end with a session. */
  readonly onSignOut?: () => void;
  readonly appVersion?: string;
  readonly isPreviewer: boolean;
  readonly disableAnalytics: boolean;
  readonly activeDevice?: string;
}
