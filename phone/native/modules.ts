import { createDialogs } from './dialogs.ts';
import type { Parts } from './parts.ts';
import type { View } from './views.ts';

type Done = (...given: any[]) => void;
const nothing = () => {};
/** A module that has the same answer to whatever else it is asked. */
const orElse = (own: { readonly [method: string]: unknown }, answer: (...given: any[]) => unknown) =>
  new Proxy(own, { get: (_, method) => own[String(method)] ?? (method === 'then' ? undefined : answer) });

/** React Native's own modules, as a phone has them that works and permits everything. */
export function createModules(parts: Parts) {
  const modules: { [name: string]: object | null } = {
    NativeReactNativeFeatureFlagsCxx: {}, // so all have their defaults
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => queueMicrotask(() => parts.engine.guard('a microtask', run)) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) => parts.engine.after(5, () => run({ didTimeout: false, timeRemaining: () => 10 })),
      cancelIdleCallback: nothing,
    },
    NativePerformanceCxx: orElse({ now: () => performance.now(), timeOrigin: () => 0 }, () => []),
    NativeDOMCxx: createPage(parts),
    AccessibilityInfo: saysNo,
    AccessibilityManager: saysNo,
    Appearance: { getColorScheme: () => 'light', setColorScheme: nothing, addListener: nothing, removeListeners: nothing },
    RNCNetInfo: {
      getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }),
      configure: nothing,
      addListener: nothing,
      removeListeners: nothing,
    },
    ExceptionsManager: orElse({ reportException: (exception: Exception) => parts.engine.complain(describe(exception)) }, nothing),
    ...createAnimations(parts),
    ...createLinks(parts),
    ...createStorage(parts),
    ...createDialogs(parts),
  };
  const constants = constantsOf(parts);
  /** Any other module takes every call, which `calls` then shows, and answers nothing. */
  const anyModule = (name: string) =>
    new Proxy(
      {},
      {
        get(_, method) {
          if (typeof method !== 'string' || method === 'then') return undefined;
          return method === 'getConstants' ? () => constants[name] ?? {} : (...given: unknown[]) => void parts.calls.push([`${name}.${method}`, given]);
        },
      },
    );
  return (name: string) => (modules[name] ??= absent.test(name) ? null : anyModule(name));
}

interface Exception {
  readonly message: string;
  readonly stack?: readonly { readonly methodName: string; readonly lineNumber: number }[];
}
const describe = ({ message, stack = [] }: Exception) =>
  [message, ...stack.slice(0, 6).map(({ methodName, lineNumber }) => `at ${methodName}, line ${lineNumber}`)].join('\n  ');

/** What only debug builds, previews and other apps have. */
const absent = /^(RCT.*|Native\w+Cxx|EXDevLauncher|Expo(Go|Updates|ModulesCore|NativeModuleProxy)|ExponentKernel|NativeUnimoduleProxy|Dev(LoadingView|Menu))$/;

const saysNo = new Proxy({}, { get: (_, method) => (method === 'getConstants' ? () => ({}) : (done: unknown) => typeof done === 'function' && done(false)) });

function constantsOf({ device: { os, width, height, scale, top } }: Parts): { readonly [module: string]: object } {
  const points = { width, height, scale, fontScale: 1 };
  const pixels = { ...points, width: width * scale, height: height * scale, densityDpi: 160 * scale };
  const reactNativeVersion = { major: 0, minor: 0, patch: 0, prerelease: null };
  const isAndroid = os === 'android';
  return {
    PlatformConstants: isAndroid
      ? { Version: 35, Release: '15', Model: 'A phone', Brand: '', Manufacturer: '', uiMode: 'normal', reactNativeVersion }
      : { osVersion: '18.2', systemName: 'iOS', interfaceIdiom: 'phone', forceTouchAvailable: false, isMacCatalyst: false, reactNativeVersion },
    DeviceInfo: {
      Dimensions: isAndroid ? { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels } : { window: points, screen: points },
      isEdgeToEdge: true,
    },
    SourceCode: { scriptURL: 'file://main.jsbundle' },
    I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' },
    StatusBarManager: { HEIGHT: top, DEFAULT_BACKGROUND_COLOR: 0 },
    AppState: { initialAppState: 'active' },
    BlobModule: { BLOB_URI_SCHEME: 'blob', BLOB_URI_HOST: null },
  };
}

/** Views as the app measures them. */
const createPage = ({ views }: Parts) => ({
  getBoundingClientRect: views.renderer.getBoundingClientRect,
  measure: views.renderer.measure,
  measureInWindow: views.renderer.measureInWindow,
  measureLayout: views.renderer.measureLayout,
  isConnected: (view: View) => !!views.current(view),
  getParentNode: (view: View) => views.current(view)?.parent?.handle ?? null,
  getChildNodes: (view: View) => (views.current(view)?.inner ?? []).map(({ handle }) => handle),
  getTagName: ({ name }: View) => `RN:${name}`,
  compareDocumentPosition: () => 0,
  setNativeProps: nothing,
  linkRootNode: () => null,
});

/** They are over after their time. */
function createAnimations({ engine }: Parts) {
  const start = (_id: number, _node: number, { frames = [], toValue }: { frames?: number[]; toValue: number }, end: Done) =>
    engine.after((frames.length * 1000) / 60, () => end({ finished: true, value: toValue, offset: 0 }));
  const own: { readonly [method: string]: unknown } = { startAnimatingNode: start, getValue: (_node: number, done: Done) => done(0) };
  const hidden = /^(then|queueAndExecuteBatchedOperations|connectAnimatedNodeToShadowNodeFamily)$/;
  const animations = new Proxy({}, { get: (_, method) => own[String(method)] ?? (hidden.test(String(method)) ? undefined : nothing) });
  return { NativeAnimatedModule: animations, NativeAnimatedTurboModule: animations };
}

function createLinks({ url, calls }: Parts) {
  const openURL = async (link: string) => !!calls.push(['openURL', [link]]);
  const links = { getInitialURL: async () => url ?? null, openURL, addListener: nothing, removeListeners: nothing };
  return { LinkingManager: links, IntentAndroid: links };
}

function createStorage({ engine }: Parts) {
  const stored = new Map<string, string>();
  const answer = (done: Done, get: () => unknown) => engine.after(2, () => done(null, get()));
  const storage = {
    multiGet: (keys: readonly string[], done: Done) => answer(done, () => keys.map(key => [key, stored.get(key) ?? null])),
    multiSet: (pairs: readonly [string, string][], done: Done) => answer(done, () => void pairs.map(pair => stored.set(...pair))),
    multiRemove: (keys: readonly string[], done: Done) => answer(done, () => void keys.map(key => stored.delete(key))),
    getAllKeys: (done: Done) => answer(done, () => [...stored.keys()]),
  };
  return { RNCAsyncStorage: storage, PlatformLocalStorage: storage };
}
