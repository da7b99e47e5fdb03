import { getHost } from './host';

/** Where the services are, and what else differs between two builds. */
export interface Settings {
  readonly baseURL: string;
  readonly baseAPIURL: string;
  readonly fileUploadsBaseURL: string;
  readonly imageUploadsBaseURL: string;
  readonly notificationsURL: string;
  readonly analyticsURL: string;
  /** The resource server, for images that the build lacks. */
  readonly assetsBaseURL: string;
  /** Names the project that crash reports go to. Without one there are none. */
  readonly dsn?: string;
}

/** Browsers copy an address with a slash at its end, and a path that begins with two leads nowhere. */
const address = (given: string | undefined, usual: string) => (given || usual).replace(/\/+$/, '');

// The bundler puts the values in where the names stand in full.
const server = address(process.env.EXPO_PUBLIC_SERVER_URL, getHost());
const uploads = address(process.env.EXPO_PUBLIC_UPLOADS_URL, `${server}/uploads`);

export const settings: Settings = {
  baseURL: server,
  baseAPIURL: address(process.env.EXPO_PUBLIC_API_URL, server),
  fileUploadsBaseURL: uploads,
  imageUploadsBaseURL: address(process.env.EXPO_PUBLIC_IMAGES_URL, uploads),
  notificationsURL: address(process.env.EXPO_PUBLIC_NOTIFICATIONS_URL, server),
  analyticsURL: address(process.env.EXPO_PUBLIC_ANALYTICS_URL, server),
  assetsBaseURL: address(process.env.EXPO_PUBLIC_ASSETS_URL, uploads),
  dsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
};
