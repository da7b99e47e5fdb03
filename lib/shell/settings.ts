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

// The bundler puts the values in where the names stand in full.
const server = process.env.EXPO_PUBLIC_SERVER_URL ?? getHost();
const uploads = process.env.EXPO_PUBLIC_UPLOADS_URL ?? `${server}/uploads`;

export const settings: Settings = {
  baseURL: server,
  baseAPIURL: process.env.EXPO_PUBLIC_API_URL ?? server,
  fileUploadsBaseURL: uploads,
  imageUploadsBaseURL: process.env.EXPO_PUBLIC_IMAGES_URL ?? uploads,
  notificationsURL: process.env.EXPO_PUBLIC_NOTIFICATIONS_URL ?? server,
  analyticsURL: process.env.EXPO_PUBLIC_ANALYTICS_URL ?? server,
  assetsBaseURL: process.env.EXPO_PUBLIC_ASSETS_URL ?? uploads,
  dsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
};
