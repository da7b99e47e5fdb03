import { WebView } from 'react-native-webview';

export interface PageProps {
  readonly uri: string;
  readonly title?: string;
}

export const Page = ({ uri, title }: PageProps) => (
  <WebView
    source={{ uri }}
    originWhitelist={['http://*', 'https://*']}
    aria-label={title}
    nestedScrollEnabled
    style={{ flex: 1, backgroundColor: 'transparent' }}
  />
);
