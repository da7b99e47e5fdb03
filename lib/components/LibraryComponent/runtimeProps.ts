import { use, useMemo } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalizeFontFamily } from '../../bindings/theme.ts';
import { unsafeGetToken } from '../../data/authSlice.ts';
import type { Services } from '../../data/services.ts';
import { getDeviceType } from '../../definition/deviceType.ts';
import type { RuntimeProps } from '../../definition/library.ts';
import type { LibraryComponentManifest } from '../../definition/manifest.ts';
import { type ObjectDefinition, RESPONSIVE } from '../../definition/screen.ts';
import { ActiveContext, ScreenContext, TopScreenContext } from '../contexts.ts';
import { usePaging } from '../List/paging.ts';
import { ScrollerContext } from '../scroller.ts';
import { useServices } from '../useStore.ts';
import { useWindowSize } from '../windowSize.ts';
import { oauth } from './oauth.ts';
import { getUserValue, setUserValue } from './userValues.ts';

/** The one library that calls the server by itself. */
const TRUSTED = '@zarvo/stripe-kit';

/** What every component is handed, whatever its manifest says. */
export function useRuntimeProps({ attributes = {} }: ObjectDefinition, { props, auth }: LibraryComponentManifest): RuntimeProps {
  const services = useServices();
  const { libraryName, width, height } = attributes;
  const scroller = use(ScrollerContext);
  const { component, setScrollEnabled, paging } = use(ScreenContext);
  const listId: string | undefined = attributes[props.find(({ type }) => type === 'list')?.name ?? '']?.id;
  const fetched = usePaging(listId);
  const { top, bottom } = useSafeAreaInsets();
  const window = useWindowSize();
  const lasting = useMemo(() => {
    const app = services.getApp();
    return {
      appId: app.id,
      _fonts: { body: normalizeFontFamily('@body', app.branding), heading: normalizeFontFamily('@heading', app.branding) },
      _getUserValue: (key: string) => getUserValue(services, libraryName, key),
      _setUserValue: (key: string, value: unknown) => setUserValue(services, libraryName, key, value),
      getFlags: services.getFlags,
      isPreviewer: services.isPreviewer,
      ...(auth && {
        oauth: (token: unknown, clientId: unknown, hostedDomain?: unknown, user?: unknown) =>
          oauth({ token, clientId, hostedDomain, ...auth.config, mapping: auth.mapping, user }, services),
      }),
    };
  }, [services, libraryName, auth]);
  return {
    ...lasting,
    authToken: libraryName === TRUSTED ? unsafeGetToken(undefined, services.getApp()) : undefined,
    active: use(ActiveContext),
    topScreen: use(TopScreenContext),
    isResponsiveComponent: component.layoutVersion === RESPONSIVE,
    _width: width,
    _height: height,
    _scroll: scroller,
    _setScrollEnabled: scroller && setScrollEnabled,
    _paging: useMemo(() => fetched && { ...fetched, loadMore: () => paging.loadMore(listId), retry: paging.retry }, [fetched, paging, listId]),
    _deviceType: getDeviceType(window.width),
    _screenWidth: window.width,
    _screenHeight: window.height - previewBar(services),
    _layoutGuides: useMemo(() => ({ top, bottom }), [top, bottom]),
  };
}

/** The builder's preview has a bar of its own above the app. */
const previewBar = ({ isPreviewer, getApp }: Services) =>
  isPreviewer && /^(web|responsive)$/.test(getApp().webSettings?.previewType ?? '') && !globalThis.document?.getElementById('responsive-preview-frame')
    ? 64
    : 0;
