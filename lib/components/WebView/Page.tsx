import { WebView } from 'react-native-webview';

export interface PageProps {
  readonly uri: string;
  readonly title?: string;
}

/** Whatever a page leads to stays a web page: it can't open files of the device or other apps. */
const isPage = ({ url }: { readonly url: string }) => /^(https?:|about:blank)/i.test(url);

export const Page = ({ uri, title }: PageProps) => (
  <WebView
    source={{ uri }}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={isPage}
    aria-label={title}
    nestedScrollEnabled
    style={{ flex: 1, backgroundColor: 'transparent' }}
  />
);
