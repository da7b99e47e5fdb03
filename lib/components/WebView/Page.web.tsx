import type { PageProps } from './Page';

/** In a frame that can't reach the app: a page from the app's own address would share its storage. */
const allowed = (uri: string) => {
  const isOwn = new URL(uri).origin === window.location.origin;
  return `allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads${isOwn ? '' : ' allow-same-origin'}`;
};

// By itself a frame is never lower than 150 points.
export const Page = ({ uri, title }: PageProps) => <iframe src={uri} title={title} sandbox={allowed(uri)} style={{ flex: 1, minHeight: 0, border: 0 }} />;
